#pragma once

#include "core/network/http.h"

#include <QIODevice>

#include <memory>
#include <vector>

namespace palindorvex {

/// A request's body as a stream that can be read once.
///
/// Qt repeats a request by itself when the connection breaks before the answer, unless it can't
/// rewind the body: a message would go out twice. Files are read from disk while they are sent.
class BodyDevice : public QIODevice {
    Q_OBJECT

public:
    /// Null when one of its files can't be read.
    static std::unique_ptr<BodyDevice> of(const Body& body);

    const QByteArray& contentType() const { return m_contentType; }
    qint64 length() const { return m_length; }

    bool isSequential() const override { return true; }
    bool reset() override { return false; }
    bool seek(qint64) override { return false; }
    bool atEnd() const override { return m_position >= m_length; }
    qint64 bytesAvailable() const override
    {
        return m_length - m_position + QIODevice::bytesAvailable();
    }

protected:
    qint64 readData(char* data, qint64 size) override;
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    void append(const QByteArray& bytes);
    bool append(const FormFile& file);
    bool append(const MultipartForm& form);

    std::vector<std::unique_ptr<QIODevice>> m_pieces;
    std::size_t m_current = 0;
    QByteArray m_contentType;
    qint64 m_length = 0;
    qint64 m_position = 0;
};

}
