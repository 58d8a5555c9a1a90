#pragma once

#include <QClipboard>
#include <QPointer>
#include <QQuickItem>

namespace palindorvex {

/// Takes out of a copied text the marks that keep it in order on the screen: in another program
/// they would break its addresses.
class CopiedWords : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* reader MEMBER m_reader NOTIFY readerChanged)
    /// The text that the reader shows, as it was written.
    Q_PROPERTY(QString written MEMBER m_written NOTIFY readerChanged)

public:
    explicit CopiedWords(QObject* parent = nullptr);

Q_SIGNALS:
    void readerChanged();

private:
    /// Cleans the clipboard, or the selection, which some systems paste by the middle button.
    void clean(QClipboard::Mode mode);

    QPointer<QQuickItem> m_reader;
    QString m_written;
};

}
