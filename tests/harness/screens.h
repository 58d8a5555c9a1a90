#pragma once

#include "harness/stage.h"

namespace palindorvex {

/// Paints screens into files, each in both themes, wide (1280×720) and narrow (420×800).
///
/// A folder's screens.cpp defines `paintScreens`:
///
///     void palindorvex::paintScreens(Screens& screens)
///     {
///         screens.paint("news", [](Stage& stage, QSize size) {
///             stage.signIn();
///             stage.open("News/NewsScreen", {}, size);
///         });
///     }
class Screens {
public:
    /// Paints only screens with the pattern in their names. With a look, such as "narrow-dark", it
    /// paints them only in that look.
    Screens(QString folder, QString pattern, QString look = {});

    using Show = std::function<void(Stage&, QSize)>;
    /// Paints a screen, and names what a screen reader misses on it. A page that was opened wide
    /// and then narrowed has to look like one that was opened narrow: if it doesn't, it is named,
    /// and both are painted side by side.
    void paint(const QString& name, const Show& show);
    /// Paints an image that is drawn without a window.
    void draw(const QString& name, const std::function<QImage()>& draw);

private:
    void reshape(const QString& name, const Show& show);
    QString pathOf(const QString& name) const;
    void save(const QString& name, const QImage& picture);

    QString m_folder;
    QString m_pattern;
    QString m_look;
};

void paintScreens(Screens& screens);

}
