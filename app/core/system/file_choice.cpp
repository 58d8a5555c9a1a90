#include "core/system/file_choice.h"

#include <QPromise>

namespace palindorvex {

QFuture<QStringList> chooseFiles(engine::FileSelector& selector, const QString& title,
    const engine::FileSelector::Filter& kind, bool several)
{
    const auto chosen = std::make_shared<QPromise<QStringList>>();
    chosen->start();
    selector.open(title, kind, several, [chosen](QStringList paths) {
        chosen->addResult(std::move(paths));
        chosen->finish();
    });
    return chosen->future();
}

}
