// How a coroutine of the servers may end: a connection that breaks off is nothing special, anything else is a fault.
#pragma once
#include "engine/system/Log.h"
#include <boost/system/system_error.hpp>
#include <exception>

namespace practice {

inline auto toldTo(Log& log) {
    return [&log](std::exception_ptr end) {
        try {
            if (end) std::rethrow_exception(end);
        } catch (const boost::system::system_error&) {
        } catch (const std::exception& e) {
            log.error(std::string("the practice side fails: ") + e.what());
        }
    };
}

} // namespace practice
