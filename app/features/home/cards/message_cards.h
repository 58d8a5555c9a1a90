#pragma once

#include "features/home/feed/dashboard_feed.h"

#include <QtQml/qqmlregistration.h>

// The cards in which the service speaks to the user.
namespace palindorvex::home {

struct HeroRow {
    Q_GADGET
    QML_VALUE_TYPE(heroRow)
    Q_PROPERTY(int tone MEMBER tone)
    Q_PROPERTY(bool isBrand MEMBER isBrand)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString body MEMBER body)
    Q_PROPERTY(QString action MEMBER action)
    Q_PROPERTY(QString target MEMBER target)
    Q_PROPERTY(QString otherAction MEMBER otherAction)
    Q_PROPERTY(QString otherTarget MEMBER otherTarget)
public:
    int tone = 0;
    bool isBrand = true;
    QString icon;
    QString title;
    QString body;
    /// May be empty beside a target: an arrow says it all.
    QString action;
    QString target;
    QString otherAction;
    QString otherTarget;
    bool operator==(const HeroRow&) const = default;
};
HeroRow heroRow(const HeroBlock& block);

struct NoticeRow {
    Q_GADGET
    QML_VALUE_TYPE(noticeRow)
    Q_PROPERTY(int tone MEMBER tone)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString body MEMBER body)
    Q_PROPERTY(QString action MEMBER action)
    Q_PROPERTY(QString target MEMBER target)
    Q_PROPERTY(QString dismissKey MEMBER dismissKey)
public:
    int tone = 0;
    QString icon;
    QString title;
    QString body;
    QString action;
    QString target;
    /// Empty when the notice stays until the service takes it back.
    QString dismissKey;
    bool operator==(const NoticeRow&) const = default;
};
NoticeRow noticeRow(const NoticeBlock& block);

}
