#pragma once

#include "harness/stage.h"

namespace palindorvex {

/// Makes messages of any kind for a room, and has the stand-in serve them.
class Contents {
public:
    explicit Contents(Stage& stage)
        : m_stage(stage)
    {
    }

    /// Adds a message with a file of the stand-in, such as
    /// add("photo", "a.png"), as the newest one.
    int add(const char* type, const QString& file = {}, boost::json::object more = {})
    {
        const auto now = QDateTime::currentDateTime().toString(Qt::ISODate);
        boost::json::object message { { "id", ++m_last }, { "type", type }, { "content", nullptr },
            { "status", "normal" }, { "created_at", toJsonString(now) },
            { "platform_status",
                { { { "name", "telegram" }, { "status", "success" } },
                    { { "name", "bale" }, { "status", "success" } } } } };
        if (!file.isEmpty()) {
            message["file_url"] = toJsonString(address(file));
            message["file_name"] = toJsonString(file);
            message["file_size"] = 184'320;
        }
        for (auto& [key, value] : more)
            message[key] = std::move(value);
        m_messages.insert(m_messages.begin(), message);
        return m_last;
    }
    int addAlbum(const QStringList& files, const QStringList& types = {})
    {
        boost::json::array items, kinds, names;
        for (const auto& file : files) {
            items.push_back(toJsonString(address(file)));
            names.push_back(toJsonString(file));
        }
        for (const auto& type : types)
            kinds.push_back(toJsonString(type));
        return add("album", {},
            { { "album_items", items }, { "album_item_types", kinds },
                { "album_item_names", names } });
    }
    QString address(const QString& file) const
    {
        return m_stage.service.url().toString() + "/storage/messages/" + file;
    }

    /// From here on, the service has these messages and no others.
    void serve()
    {
        m_stage.service.next("GET /api/v1/messages",
            Fault::changed(
                { { "data", { { "data", m_messages }, { "meta", { { "last_page", 1 } } } } } }),
            StandIn::always);
    }

private:
    Stage& m_stage;
    int m_last = 900;
    boost::json::array m_messages;
};

}
