#pragma once

#include "service/account.h"

namespace palindorvex::service {

/// One customer's data for news monitoring, in the form in which clients get it.
struct News {
    json::array watches;
    json::array feeds;
    /// The stories that the watches have found, newest first.
    std::vector<json::object> found;
    json::object limits;
    bool hasAcceptedTerms = false;
    int lastId = 40;
};

News seedNews(Account& account);

/// The news agencies that every customer can choose.
json::array newsAgencies(const Media& media);
/// The building blocks for the texts of news messages: the fields, the ready-made styles, and the
/// text for a watch without one.
json::object newsTemplates();

}
