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
    /// Only those with the pattern in their names; with a look, such as "narrow-dark", only in that
    /// one.
    Screens(QString folder, QString pattern, QString look = {});

    using Show = std::function<void(Stage&, QSize)>;
    /// Also tells what a screen reader misses on it. A page that was opened wide and then narrowed
    /// looks as one that opens narrow: where it doesn't, it is named and painted beside that one.
    void paint(const QString& name, const Show& show);
    /// What is drawn without a window.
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
