#include "engine/plugins.h"
#include "engine/services.h"

#include <QCollator>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>

#ifdef Q_OS_LINUX
#include <private/qguiapplication_p.h>
#include <qpa/qplatformtheme.h>
#include <qpa/qplatformthemefactory_p.h>
#endif

namespace palindorvex::plugins {

namespace {

using Callback = engine::FileSelector::Callback;

/// Gives the user's choice to the callback, and deletes the dialog.
class DialogAnswer : public QObject {
    Q_OBJECT

public:
    DialogAnswer(QObject* dialog, Callback callback)
        : QObject(dialog)
        , m_dialog(dialog)
        , m_callback(std::move(callback))
    {
        connect(dialog, SIGNAL(accepted()), SLOT(accept()));
        connect(dialog, SIGNAL(rejected()), SLOT(reject()));
    }

private Q_SLOTS:
    void accept()
    {
        QStringList paths;
        for (const auto& file : m_dialog->property("selectedFiles").value<QList<QUrl>>())
            paths.append(file.toLocalFile());
#ifdef Q_OS_WIN
        // Windows names the file that was clicked last first, and an album would begin with it.
        QCollator names { QLocale(QLocale::Persian) };
        names.setNumericMode(true);
        std::sort(paths.begin(), paths.end(), names);
#endif
        end(paths);
    }
    void reject() { end({}); }

private:
    void end(const QStringList& paths)
    {
        m_dialog->deleteLater();
        m_callback(paths);
    }

    QObject* m_dialog;
    Callback m_callback;
};

/// Loads the file dialogs of GTK where Qt doesn't know the desktop and its dialogs. At the start of
/// the program, this would make it take half as long again.
void loadSystemDialogs()
{
#ifdef Q_OS_LINUX
    auto*& theme = QGuiApplicationPrivate::platform_theme;
    if (theme && theme->usePlatformNativeDialog(QPlatformTheme::FileDialog))
        return;
    if (auto* gtk = QPlatformThemeFactory::create("gtk3"))
        delete std::exchange(theme, gtk);
#endif
}

/// Opens the system's file dialogs, or those of Qt Quick where the system has none.
class SystemFileSelector : public engine::FileSelector {
public:
    void open(const QString& title, const Filter& filter, bool several, Callback callback) override
    {
        show({ { "title", title }, { "fileMode", several ? OpenFiles : OpenFile },
                 { "nameFilters", QStringList(nameFilter(filter)) } },
            std::move(callback));
    }

    void save(const QString& title, const QString& fileName, Callback callback) override
    {
        show({ { "title", title }, { "fileMode", SaveFile },
                 { "selectedFile", QUrl::fromLocalFile(fileName) } },
            std::move(callback));
    }

private:
    enum FileMode { OpenFile, OpenFiles, SaveFile };

    static QString nameFilter(const Filter& filter)
    {
        auto extensions = filter.extensions;
#ifdef Q_OS_LINUX
        // The filters of GTK leave out "JPG", as cameras write it, when they are made for "jpg".
        for (const auto& extension : filter.extensions)
            extensions.append(extension.toUpper());
#endif
        return extensions.isEmpty() ? filter.name + " (*)"
                                    : filter.name + " (*." + extensions.join(" *.") + ")";
    }

    /// The window that the user works in. Without a window manager none has the focus, and the
    /// visible one is taken.
    static QWindow* parentWindow()
    {
        const auto windows = QGuiApplication::topLevelWindows();
        const auto visible = std::ranges::find_if(
            windows, [](QWindow* window) { return window->isVisible() && qmlEngine(window); });
        auto* focused = QGuiApplication::focusWindow();
        return focused || visible == windows.end() ? focused : *visible;
    }

    static void show(QVariantMap properties, Callback callback)
    {
        auto* window = parentWindow();
        auto* qml = window ? qmlEngine(window) : nullptr;
        if (!qml) {
            callback({});
            return;
        }
        loadSystemDialogs();
        properties["parentWindow"] = QVariant::fromValue(window);
        QQmlComponent component(qml);
        component.setData("import QtQuick.Dialogs\nFileDialog {}", QUrl());
        auto* dialog = component.createWithInitialProperties(properties);
        if (!dialog) {
            qWarning("%s", qPrintable(component.errorString()));
            callback({});
            return;
        }
        dialog->setParent(window);
        new DialogAnswer(dialog, std::move(callback));
        QMetaObject::invokeMethod(dialog, "open");
    }
};

}

void registerFileSelection(engine::PluginRegistrar* registrar)
{
    registrar->services.add<engine::FileSelector>(std::make_shared<SystemFileSelector>());
}

}

#include "file_selection.moc"
