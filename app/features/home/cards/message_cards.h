#pragma once

#include "features/home/feed/dashboard_feed.h"

#include <QtQml/qqmlregistration.h>

// The content of the cards with the service's own texts: the headline and the notices.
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
    /// The label of the button that opens `target`. If it is empty, the button has only its arrow.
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
    /// The key under which a closed notice is remembered; empty when the user can't close it.
    QString dismissKey;
    bool operator==(const NoticeRow&) const = default;
};
NoticeRow noticeRow(const NoticeBlock& block);

}
