/*
 * Shows a bare window and prints the processor time used so far at each frame, so a reader that
 * wants the start takes the first line.
 */
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>

#include <cstdio>
#include <ctime>

/// An empty Qt Quick window, with which speed.cpp compares the application's start.
int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData("import QtQuick\nWindow { width: 1280; height: 720 }", {});
    const std::unique_ptr<QQuickWindow> window(qobject_cast<QQuickWindow*>(component.create()));
    QObject::connect(window.get(), &QQuickWindow::frameSwapped, [] {
        // For example, 250,000 ticks at 1,000,000 a second print as 250.000 milliseconds.
        std::printf("shown\t%.3f\n", 1000.0 * double(std::clock()) / CLOCKS_PER_SEC);
        std::fflush(stdout);
    });
    window->show();
    return QGuiApplication::exec();
}
