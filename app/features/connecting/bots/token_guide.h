#pragma once

#include "features/scenes/player/scene_move.h"

namespace palindorvex::connecting {

/// What to do in the messenger on the way to a token, with the scene that shows it.
struct TokenStep {
    Q_GADGET
    QML_VALUE_TYPE(tokenStep)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString done MEMBER done)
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
    /// What the user says when it is done.
    QString done;
    scenes::SceneMoves scene;

    // What else to know; a text is empty where there is nothing.
    QString lead;
    QString copyLabel;
    QString copyValue;
    QString hint;
    QString warning;
    QStringList details;

    const scenes::SceneMoves& moves() const { return scene; }
};

/// Where the token stands, and who may see it.
struct TokenPlace {
    Q_GADGET
    QML_VALUE_TYPE(tokenPlace)
    Q_PROPERTY(QString where MEMBER where)
    Q_PROPERTY(QString warning MEMBER warning)
    Q_PROPERTY(palindorvex::scenes::SceneMoves scene READ moves)
public:
    QString where;
    QString warning;
    /// A still picture.
    scenes::SceneMoves scene;

    const scenes::SceneMoves& moves() const { return scene; }
};

/// Of "telegram", "bale", "rubika", or "eitaa" for the gateway to its channels.
QList<TokenStep> tokenSteps(const QString& messenger);
TokenPlace tokenPlace(const QString& messenger);

/// Leads the user to a token, step by step; the last one is to write it. TokenSetup is its view.
class TokenGuide : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messenger READ messenger WRITE setMessenger NOTIFY changed)
    /// As many as the longest way has; what is left over is empty.
    Q_PROPERTY(QList<palindorvex::connecting::TokenStep> steps READ steps NOTIFY changed)
    Q_PROPERTY(palindorvex::connecting::TokenPlace place READ place NOTIFY changed)
    /// How many there are, with the last one, in which the token is written.
    Q_PROPERTY(int length READ length NOTIFY changed)
    /// A scenes::SceneBrand.
    Q_PROPERTY(int brand READ brand NOTIFY changed)
    /// Where tokens are made: the messenger's account for it, or the gateway's site.
    Q_PROPERTY(QString site READ site NOTIFY changed)

    /// Of `steps`, or AtToken.
    Q_PROPERTY(int current READ current NOTIFY moved)
    /// The token is being tried: the step stays.
    Q_PROPERTY(bool isBusy MEMBER m_isBusy NOTIFY moved)

public:
    static constexpr int longest = 4;
    enum Step { AtToken = longest };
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
    /// The user has a token already, or it is being tried.
    Q_INVOKABLE void skip() { show(AtToken); }
    /// False when there is no step before this one.
    Q_INVOKABLE bool goBack();

Q_SIGNALS:
    void changed();
    void moved();

private:
    /// Stays where it is while the token is being tried.
    void leadTo(int step);
    void show(int step);

    QString m_messenger;
    QList<TokenStep> m_steps = QList<TokenStep>(longest);
    int m_length = 0;
    int m_current = 0;
    bool m_isBusy = false;
};

}
