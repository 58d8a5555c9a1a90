#pragma once

#include <QString>
#include <QValidator>
#include <QtQml/qqmlregistration.h>

// An Iranian mobile number, in the three forms that it takes here: plain ("09123456789", as the
// service wants it), visible ("0912 345 6789") and dashed ("0912-345-67-89").
namespace palindorvex {

/// The plain number in a text that was typed or pasted, as far as it is complete.
QString plainPhone(const QString& text);
QString visiblePhone(const QString& plain);
QString dashedPhone(const QString& plain);
bool isValidPhone(const QString& text);
/// Whether no mobile number begins like this text.
bool hasWrongBeginning(const QString& text);

/// Turns whatever is entered into a field into the visible number.
class PhoneFormatter : public QValidator {
    Q_OBJECT
    QML_ELEMENT

public:
    State validate(QString& input, int& cursor) const override;
};

/// Keeps the digits of a one-time code, in whichever script they come.
class CodeFormatter : public QValidator {
    Q_OBJECT
    QML_ELEMENT
    /// The most digits that the code can have.
    Q_PROPERTY(int maximum MEMBER m_maximum)

public:
    /// The length of the codes with which users sign in.
    static constexpr int length = 5;
    State validate(QString& input, int& cursor) const override;

private:
    int m_maximum = length;
};

}
