#pragma once

#include "features/platform_data/platform.h"

// What the screens say about an Instagram page and its destinations.
namespace palindorvex::platform {

using Health = std::optional<WhatsappConnection>;

/// Whether the time to finish a sign-in that was begun has run out.
bool instagramPendingExpired(const Health& connection);
bool instagramAwaitingApproval(const Health& connection);
/// Whether the problem with the link will pass by itself.
bool instagramTemporary(const Health& connection);
bool instagramServiceDown(const Health& connection);

/// The words for how the link is doing. `status` tells whether publishing is on.
QString instagramHealthLabel(const Health& connection, std::optional<bool> status);
/// Why the page has to sign in again; empty while it is connected, or if it never was.
QString instagramSignInReason(const Platform& page);
/// The words that tell the user of a failure with this code.
QString instagramErrorLabel(const QString& code);

// In these functions, `kind` is the `destinationKind` of a Chat, and `type` its `type`.

QString instagramKindLabel(const QString& kind);
/// What can be published at a destination of this kind, in one line.
QString instagramKindShort(const QString& kind);
QString instagramKindIcon(const QString& kind);
QString instagramConversationLabel(const QString& kind, const QString& type);
QString instagramChatTypeLabel(const Chat& chat);
QString instagramChatTitle(const QString& title, const QString& kind, const QString& type);
/// The line below the chat's title; empty for a chat without a kind.
QString instagramChatSubtitle(const QString& kind, const QString& type);

/// The user name with one @ in front, isolated so that it keeps its order inside Persian text.
QString instagramHandle(const QString& username);

}
