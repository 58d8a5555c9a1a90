#pragma once

#include "features/home/cards/card_lists.h"
#include "features/home/feed/dashboard_feed.h"

#include <QtQml/qqmlregistration.h>

// The content of the cards with figures: how many messages arrived, and how many may still be sent.
namespace palindorvex::home {

struct DayBar {
    Q_GADGET
    QML_VALUE_TYPE(dayBar)
    Q_PROPERTY(QString letter MEMBER letter)
    Q_PROPERTY(double share MEMBER share)
    Q_PROPERTY(double failedShare MEMBER failedShare)
    Q_PROPERTY(bool isEmpty MEMBER isEmpty)
    Q_PROPERTY(QString words MEMBER words)
public:
    QString key;
    /// The first letter of the weekday.
    QString letter;
    /// The day's sends as a share of those on the busiest day, from 0 to 1.
    double share = 0;
    /// The share of this day's sends that failed, from 0 to 1.
    double failedShare = 0;
    bool isEmpty = true;
    QString words;
    bool operator==(const DayBar&) const = default;
};

struct FailureRow {
    Q_GADGET
    QML_VALUE_TYPE(failureRow)
    Q_PROPERTY(QString reason MEMBER reason)
    Q_PROPERTY(QString count MEMBER count)
    Q_PROPERTY(bool isRetryable MEMBER isRetryable)
public:
    QString reason;
    QString count;
    bool isRetryable = false;
    bool operator==(const FailureRow&) const = default;
};

struct DeliveryRow {
    Q_GADGET
    QML_VALUE_TYPE(deliveryRow)
    Q_PROPERTY(QString rate MEMBER rate)
    Q_PROPERTY(int tone MEMBER tone)
    Q_PROPERTY(QString caption MEMBER caption)
    Q_PROPERTY(QString counts MEMBER counts)
    Q_PROPERTY(QAbstractItemModel* days MEMBER days)
    Q_PROPERTY(bool hasFailures MEMBER hasFailures)
    Q_PROPERTY(QVariantList failures MEMBER failures)
public:
    QString rate;
    /// The DashTone of the rate, or -1 while nothing was sent.
    int tone = -1;
    QString caption;
    /// How many sends arrived and how many failed; empty while nothing was sent.
    QString counts;
    QAbstractItemModel* days = nullptr;
    bool hasFailures = false;
    QVariantList failures;
    bool operator==(const DeliveryRow&) const = default;
};
DeliveryRow deliveryRow(const DeliveryBlock& block, const QString& card, CardLists& lists);

struct QuotaRing {
    Q_GADGET
    QML_VALUE_TYPE(quotaRing)
    Q_PROPERTY(QString kind MEMBER kind)
    Q_PROPERTY(int tone MEMBER tone)
    Q_PROPERTY(double left MEMBER left)
    Q_PROPERTY(QString remaining MEMBER remaining)
    Q_PROPERTY(bool isUsedUp MEMBER isUsedUp)
    Q_PROPERTY(QString detail MEMBER detail)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString key;
    QString kind;
    /// The DashTone of the ring.
    int tone = 0;
    /// The share of the quota that is left, from 0 to 1.
    double left = 0;
    QString remaining;
    bool isUsedUp = false;
    QString detail;
    QString spoken;
    bool operator==(const QuotaRing&) const = default;
};

struct QuotaRow {
    Q_GADGET
    QML_VALUE_TYPE(quotaRow)
    Q_PROPERTY(QAbstractItemModel* rings MEMBER rings)
    Q_PROPERTY(bool isDaily MEMBER isDaily)
public:
    QAbstractItemModel* rings = nullptr;
    bool isDaily = false;
    bool operator==(const QuotaRow&) const = default;
};
QuotaRow quotaRow(const QuotaBlock& block, const QString& card, CardLists& lists);

}
