/*
 * Gives the caller a new Application through a function with C linkage.
 */
#include "main/application.h"

using namespace palindorvex;

extern "C" Q_DECL_EXPORT engine::Application* palindorvex_start(const engine::Context& context)
{
    return new palindorvex::Application(context);
}
