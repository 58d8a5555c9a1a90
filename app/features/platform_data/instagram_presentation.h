#pragma once

#include "features/platform_data/platform.h"

// What the screens say about an Instagram page and its destinations.
namespace palindorvex::platform {

using Health = std::optional<WhatsappConnection>;

/// The time to finish a sign-in that was begun has run out.
bool instagramPendingExpired(const Health& connection);
bool instagramAwaitingApproval(const Health& connection);
/// It will pass by itself.
bool instagramTemporary(const Health& connection);
bool instagramServiceDown(const Health& connection);

/// The line about the link's health; the status is the page's own on or off.
QString instagramHealthLabel(const Health& connection, std::optional<bool> status);
/// Why the page has to sign in again; empty where it is connected, or was never signed in.
QString instagramSignInReason(const Platform& page);
/// The words for a failure's code.
QString instagramErrorLabel(const QString& code);

// A destination's kind is "feed", "story", "reel", "note", "direct" or "broadcast"; empty counts as
// none.

QString instagramKindLabel(const QString& kind);
/// The kind's rule in one line.
QString instagramKindShort(const QString& kind);
/// For AppIcon.
QString instagramKindIcon(const QString& kind);
QString instagramConversationLabel(const QString& kind, const QString& type);
QString instagramChatTypeLabel(const Chat& chat);
QString instagramChatTitle(const QString& title, const QString& kind, const QString& type);
/// Empty without a kind.
QString instagramChatSubtitle(const QString& kind, const QString& type);

/// The user name with one @ in front, which keeps its order inside Persian text.
QString instagramHandle(const QString& username);

}
