#pragma once

#include "service/account.h"

namespace palindorvex::service {

/// One customer's part in news monitoring, as it goes over the wire.
struct News {
    json::array watches;
    json::array feeds;
    /// What the watches found, newest first.
    std::vector<json::object> found;
    json::object limits;
    bool hasAcceptedTerms = false;
    int lastId = 40;
};

News seedNews(Account& account);

/// The agencies that the service reads for everybody.
json::array newsAgencies(const Media& media);
/// How messages are written: the fields, the ready-made styles and what a watch without a text of
/// its own gets.
json::object newsTemplates();

}
