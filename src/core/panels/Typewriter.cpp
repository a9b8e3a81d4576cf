#include "core/panels/Typewriter.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "engine/system/Utf.h"

static size_t behindMarkup(std::string_view text, size_t at) { // tags are skipped; other brackets are letters
    while (at < text.size() && text[at] == '[') {
        const size_t end = text.find(']', at);
        if (end == text.npos || !withoutMarkup(text.substr(at, end + 1 - at)).empty()) break;
        at = end + 1;
    }
    return at;
}

void Typewriter::show(std::string text, Handler<> end) {
    text_ = std::move(text);
    end_ = std::move(end);
    since_ = process().scaled();
    letters_ = 0;
    shown_ = behindMarkup(text_, 0);
    write();
}

void Typewriter::finish() {
    if (!typing()) return;
    shown_ = text_.size();
    write();
    std::exchange(end_, {})();
}

void Typewriter::onUpdate() {
    constexpr double letters = 28; // per second
    if (!typing()) {
        if (end_) std::exchange(end_, {})(); // the text was empty
        return;
    }
    const int now = int((process().scaled() - since_) * letters);
    if (now == letters_) return;
    for (; letters_ < now && typing(); ++letters_) {
        std::string_view rest = std::string_view(text_).substr(shown_);
        takeChar(rest);
        shown_ = behindMarkup(text_, text_.size() - rest.size());
    }
    write();
    if (!typing()) std::exchange(end_, {})();
}

void Typewriter::write() { // the letters to come are written in a transparent colour, so lines don't change
    if (!typing()) return label->set(text_);
    std::string rest;
    for (size_t at = shown_; at < text_.size(); at = behindMarkup(text_, at)) {
        const size_t next = std::min(text_.find('[', at + 1), text_.size());
        rest += text_.substr(at, next - at);
        at = next;
    }
    label->set(text_.substr(0, shown_) + "[FFFFFF00]" + rest + "[-]");
}
