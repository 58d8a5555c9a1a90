#include "core/network/body_device.h"

#include <QBuffer>
#include <QFile>
#include <QUuid>

namespace palindorvex {

namespace {

/// A name inside the quotes of a part's header, as browsers write it.
QByteArray quoted(const QString& name)
{
    return '"' + name.toUtf8().replace('"', "%22").replace('\r', "%0D").replace('\n', "%0A") + '"';
}

}

std::unique_ptr<BodyDevice> BodyDevice::of(const Body& body)
{
    auto device = std::make_unique<BodyDevice>();
    if (std::holds_alternative<std::monostate>(body)) {
        // The body stays empty. Qt can't rewind it either, and so doesn't repeat the request.
    } else if (const auto* json = std::get_if<Json>(&body)) {
        device->m_contentType = "application/json";
        device->append(toBytes(*json));
    } else if (const auto* query = std::get_if<QUrlQuery>(&body)) {
        device->m_contentType = "application/x-www-form-urlencoded";
        device->append(query->toString(QUrl::FullyEncoded).replace('+', "%2B").toUtf8());
    } else if (!device->append(std::get<MultipartForm>(body))) {
        return nullptr;
    }
    device->open(QIODevice::ReadOnly | QIODevice::Unbuffered);
    return device;
}

qint64 BodyDevice::readData(char* data, qint64 size)
{
    while (m_current < m_pieces.size()) {
        const auto read = m_pieces[m_current]->read(data, size);
        if (read > 0) {
            m_position += read;
            return read;
        }
        ++m_current;
    }
    return -1;
}

void BodyDevice::append(const QByteArray& bytes)
{
    auto buffer = std::make_unique<QBuffer>();
    buffer->setData(bytes);
    buffer->open(QIODevice::ReadOnly);
    m_length += bytes.size();
    m_pieces.push_back(std::move(buffer));
}

bool BodyDevice::append(const FormFile& file)
{
    if (const auto* bytes = std::get_if<QByteArray>(&file.source)) {
        append(*bytes);
        return true;
    }
    auto device = std::make_unique<QFile>(std::get<QString>(file.source));
    if (!device->open(QIODevice::ReadOnly))
        return false;
    m_length += device->size();
    m_pieces.push_back(std::move(device));
    return true;
}

bool BodyDevice::append(const MultipartForm& form)
{
    const auto boundary = "palindorvex-" + QUuid::createUuid().toByteArray(QUuid::WithoutBraces);
    m_contentType = "multipart/form-data; boundary=" + boundary;
    const auto head = "--" + boundary + "\r\nContent-Disposition: form-data; name=";
    for (const auto& [name, value] : form.fields)
        append(head + quoted(name) + "\r\n\r\n" + value.toUtf8() + "\r\n");
    for (const auto& file : form.files) {
        append(head + quoted(file.field) + "; filename=" + quoted(file.fileName)
            + "\r\nContent-Type: " + file.contentType + "\r\n\r\n");
        if (!append(file))
            return false;
        append("\r\n");
    }
    append("--" + boundary + "--\r\n");
    return true;
}

}
