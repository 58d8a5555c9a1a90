/*
 * Defines what is exchanged with the service when signing in, and how each record maps to JSON.
 * AuthController fills the verification request, and AuthService turns requests into bodies and
 * reads the session out of the answer. The structs hold the values, while the Schema
 * specializations name the keys.
 */
#pragma once

#include "common/record.h"

namespace palindorvex::auth {

struct SendCodeRequest {
    // AuthController removes the dashes before it fills this in.
    QString phone;
    /// With a signature, a phone can read the code from the text message by itself. A PC sends
    /// none.
    std::optional<QString> signature;
    bool operator==(const SendCodeRequest&) const = default;
};

struct VerifyCodeRequest {
    QString phone;
    int code = 0;
    QString deviceName;
    QString deviceType;
    std::optional<QString> deviceId;
    QString buildNumber;
    QString appVersion;
    // No value if this installation has no token stored in its preferences.
    std::optional<QString> fcmToken;
    bool operator==(const VerifyCodeRequest&) const = default;
};

/// The session that the service opens once the code is verified.
struct Data {
    // AuthService hands it on as text once the tokens are stored.
    int userId = 0;
    QString accessToken;
    QString refreshToken;
    bool operator==(const Data&) const = default;
};

}

namespace palindorvex {

// A specialization must stand in a namespace that encloses its template, so these are outside
// `auth`.
template <> struct Schema<auth::SendCodeRequest> {
    static constexpr auto name = "SendCodeRequest";
    static constexpr auto fields = std::tuple { required("phone", &auth::SendCodeRequest::phone),
        optional("signature", &auth::SendCodeRequest::signature) };
};

template <> struct Schema<auth::VerifyCodeRequest> {
    using Request = auth::VerifyCodeRequest;
    static constexpr auto name = "VerifyCodeRequest";
    // Each entry ties a JSON key to a member, so renaming a member leaves the key as the service
    // knows it.
    static constexpr auto fields = std::tuple { required("phone", &Request::phone),
        secret("code", &Request::code), required("device_name", &Request::deviceName),
        required("device_type", &Request::deviceType), omitted("device_id", &Request::deviceId),
        required("build_number", &Request::buildNumber),
        required("app_version", &Request::appVersion),
        optionalSecret("fcm_token", &Request::fcmToken) };
};

template <> struct Schema<auth::Data> {
    static constexpr auto name = "Data";
    static constexpr auto fields = std::tuple { required("user_id", &auth::Data::userId),
        secret("access_token", &auth::Data::accessToken),
        secret("refresh_token", &auth::Data::refreshToken) };
};

}
