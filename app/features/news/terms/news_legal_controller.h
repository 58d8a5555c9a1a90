#pragma once

#include "core/state/operations.h"
#include "features/news/news_service.h"

#include <QPromise>
#include <QUrl>

namespace palindorvex::news {

/// The feature's terms, and the question whether the user accepts them. It is asked before a watch
/// is made, saved or switched on:
///
///     TermsDialog { visible: terms.isAsking; onRejected: terms.decline() }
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
    /// What went wrong, or that the terms have changed.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(QUrl termsUrl READ termsUrl CONSTANT)
    Q_PROPERTY(QUrl privacyUrl READ privacyUrl CONSTANT)
    /// For publishers: the form, and what happens with it.
    Q_PROPERTY(QUrl publisherUrl READ publisherUrl CONSTANT)
    Q_PROPERTY(QUrl requestsUrl READ requestsUrl CONSTANT)

public:
    explicit NewsLegalController(std::shared_ptr<NewsService> service);

    const std::optional<NewsLegalStatus>& status() const { return m_status; }
    /// Takes what the service has told of the terms; it may have told nothing.
    void setStatus(const std::optional<NewsLegalStatus>& status);

    /// True at once when there is nothing to accept, otherwise what the user answers.
    QCoro::Task<bool> ensureAcknowledged();
    /// The service refused something because the terms are no longer those that were accepted:
    /// reads them again. Gives the words for the user.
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
    void answer(bool isAccepted);
    /// For an Action to look with: the status, once this version is accepted.
    QCoro::Task<ServiceResult<std::optional<NewsLegalStatus>>> findAccepted(QString version);

    std::shared_ptr<NewsService> m_service;
    std::optional<NewsLegalStatus> m_status;
    /// The user's answer, for which ensureAcknowledged() waits.
    std::optional<QPromise<bool>> m_question;
    bool m_isTicked = false;
    /// There are newer terms, which could not be read yet.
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
