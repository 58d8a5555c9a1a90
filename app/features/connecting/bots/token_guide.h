#pragma once

#include "features/scenes/player/scene_move.h"

#include <QObject>

namespace palindorvex::connecting {

/// One thing that the user does in the messenger to get a token, with the scene that shows it.
struct TokenStep {
    Q_GADGET
    QML_VALUE_TYPE(tokenStep)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString done MEMBER done)
    Q_PROPERTY(QString caution MEMBER caution)
    Q_PROPERTY(palindorvex::scenes::SceneMoves scene READ moves)
    Q_PROPERTY(QString lead MEMBER lead)
    Q_PROPERTY(QString copyLabel MEMBER copyLabel)
    Q_PROPERTY(QString copyValue MEMBER copyValue)
    Q_PROPERTY(QString hint MEMBER hint)
    Q_PROPERTY(QString warning MEMBER warning)
    Q_PROPERTY(QStringList details MEMBER details)
public:
    QString label;
    QString title;
    /// The text of the button that goes on, such as "Done".
    QString done;
    /// What the user must know before doing what the scene shows; mostly empty.
    QString caution;
    scenes::SceneMoves scene;

    // Further notes below the scene; each is empty where there is nothing to say.
    QString lead;
    QString copyLabel;
    QString copyValue;
    QString hint;
    QString warning;
    QStringList details;

    const scenes::SceneMoves& moves() const { return scene; }
};

/// The notes beside the token's field: where the messenger shows the token, and who may see it.
struct TokenPlace {
    Q_GADGET
    QML_VALUE_TYPE(tokenPlace)
    Q_PROPERTY(QString where MEMBER where)
    Q_PROPERTY(QString warning MEMBER warning)
    Q_PROPERTY(palindorvex::scenes::SceneMoves scene READ moves)
public:
    QString where;
    QString warning;
    /// A still picture of the place where the messenger shows the token.
    scenes::SceneMoves scene;

    const scenes::SceneMoves& moves() const { return scene; }
};

/// The steps for "telegram", "bale", "rubika", or "eitaa", the gateway to Eitaa's channels.
QList<TokenStep> tokenSteps(const QString& messenger);
TokenPlace tokenPlace(const QString& messenger);

/// Leads the user step by step to a token, which the last step takes. TokenSetup is its view.
class TokenGuide : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messenger READ messenger WRITE setMessenger NOTIFY changed)
    /// The steps before the last one. There are always `mostSteps` of them; those beyond the
    /// messenger's own are empty.
    Q_PROPERTY(QList<palindorvex::connecting::TokenStep> steps READ steps NOTIFY changed)
    Q_PROPERTY(palindorvex::connecting::TokenPlace place READ place NOTIFY changed)
    /// The number of the messenger's steps, including the last one, which takes the token.
    Q_PROPERTY(int length READ length NOTIFY changed)
    /// The messenger whose look the drawn phone has: a `scenes::SceneBrand`, as a number for QML.
    Q_PROPERTY(int brand READ brand NOTIFY changed)
    /// The address where users get tokens: the messenger's account for bots, or the gateway's site.
    Q_PROPERTY(QString site READ site NOTIFY changed)

    /// The current step: its place in `steps`, or `AtToken` for the last one.
    Q_PROPERTY(int current READ current NOTIFY moved)
    /// Whether the service is trying the token. Meanwhile the step can't be left.
    Q_PROPERTY(bool isBusy MEMBER m_isBusy NOTIFY moved)

public:
    static constexpr int mostSteps = 4;
    enum Step { AtToken = mostSteps };
    Q_ENUM(Step)

    using QObject::QObject;

    const QString& messenger() const { return m_messenger; }
    void setMessenger(const QString& messenger);
    const QList<TokenStep>& steps() const { return m_steps; }
    int length() const { return m_length + 1; }
    TokenPlace place() const { return tokenPlace(m_messenger); }
    int brand() const { return scenes::sceneBrand(m_messenger); }
    QString site() const;
    int current() const { return m_current; }

    Q_INVOKABLE void goOn();
    /// Shows the last step at once, for somebody who has a token already.
    Q_INVOKABLE void skip() { show(AtToken); }
    /// Goes one step back. Returns false at the first step.
    Q_INVOKABLE bool goBack();

Q_SIGNALS:
    void changed();
    void moved();

private:
    /// Shows this step, unless the service is trying the token.
    void leadTo(int step);
    void show(int step);

    QString m_messenger;
    QList<TokenStep> m_steps = QList<TokenStep>(mostSteps);
    int m_length = 0;
    int m_current = 0;
    bool m_isBusy = false;
};

}
