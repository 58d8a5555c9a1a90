#pragma once

#include "core/state/operations.h"
#include "features/news/news_service.h"

#include <QPromise>
#include <QUrl>

namespace palindorvex::news {

/// The terms of news monitoring, and the question whether the user accepts them. NewsTermsDialog
/// asks it before a watch is made, saved or switched on:
///
///     NewsTermsDialog { terms: root.news.terms; visible: terms.isAsking }
class NewsLegalController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by newsLegalControllerProvider")
    Q_PROPERTY(bool isAsking READ isAsking NOTIFY changed)
    /// The version of the terms that are to be accepted.
    Q_PROPERTY(QString version READ version NOTIFY changed)
    /// Whether the user has ticked that they have read the terms.
    Q_PROPERTY(bool isTicked READ isTicked WRITE setTicked NOTIFY changed)
    Q_PROPERTY(bool isSaving READ isSaving NOTIFY changed)
    Q_PROPERTY(bool canAccept READ canAccept NOTIFY changed)
    /// The message in the dialog: what went wrong, or that the terms have changed.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(QUrl termsUrl READ termsUrl CONSTANT)
    Q_PROPERTY(QUrl privacyUrl READ privacyUrl CONSTANT)
    /// The web page with the form for publishers. `requestsUrl` explains how their requests are
    /// handled.
    Q_PROPERTY(QUrl publisherUrl READ publisherUrl CONSTANT)
    Q_PROPERTY(QUrl requestsUrl READ requestsUrl CONSTANT)

public:
    explicit NewsLegalController(std::shared_ptr<NewsService> service);

    const std::optional<NewsLegalStatus>& status() const { return m_status; }
    /// Takes over what the service's latest answer says about the terms, which may be nothing.
    void setStatus(const std::optional<NewsLegalStatus>& status);

    /// Whether the user has accepted the terms. If not yet, the question opens, and this waits for
    /// the answer.
    QCoro::Task<bool> ensureAcknowledged();
    /// Reads the terms again after the service refused a request because they have changed. Gives
    /// the message for the user.
    QCoro::Task<QString> readChangedTerms();

    bool isAsking() const { return m_question.has_value(); }
    QString version() const { return m_status ? m_status->version : QString(); }
    bool isTicked() const { return m_isTicked; }
    void setTicked(bool isTicked);
    bool isSaving() const { return busy().contains("accept"); }
    bool canAccept() const { return m_isTicked && !isSaving(); }
    const QString& error() const { return m_error; }

    Q_INVOKABLE void accept() { acceptShown(); }
    Q_INVOKABLE void decline();
    /// Accepts the terms that are shown, and no others.
    QCoro::Task<Outcome> acceptShown();

    static QUrl termsUrl();
    static QUrl privacyUrl();
    static QUrl publisherUrl();
    static QUrl requestsUrl();

private:
    void onDispose() override { decline(); }
    void answerQuestion(bool isAccepted);
    /// After a lost answer, an Action calls this to see whether this version was accepted after
    /// all.
    QCoro::Task<ServiceResult<std::optional<NewsLegalStatus>>> findAccepted(QString version);

    std::shared_ptr<NewsService> m_service;
    std::optional<NewsLegalStatus> m_status;
    /// The user's answer, for which ensureAcknowledged() waits.
    std::optional<QPromise<bool>> m_question;
    bool m_isTicked = false;
    /// True while there are newer terms that couldn't be read yet.
    bool m_isOutdated = false;
    QString m_error;
};

inline const Provider<NewsLegalController> newsLegalControllerProvider {
    "newsLegalControllerProvider", Lifetime::Watched,
    [](Container& container) {
        return std::make_shared<NewsLegalController>(container.read(newsServiceProvider));
    }
};

}
