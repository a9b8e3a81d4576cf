#include "engine/system/Http.h"
#include "engine/system/Log.h"
#include <algorithm>
#include <csignal>
#include <curl/curl.h>
#include <mutex>
#include <thread>

// A running request. After it was started, only the worker uses it.
struct Http::Transfer {
    std::shared_ptr<HttpRequest> request;
    size_t most;
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl{curl_easy_init(), curl_easy_cleanup};
    char why[CURL_ERROR_SIZE] = "";
    bool tooLarge = false;

    Transfer(std::shared_ptr<HttpRequest> r, const std::string& url, const std::string* form, size_t bound,
        int patience)
        : request(std::move(r)), most(bound) {
        set(CURLOPT_PRIVATE, this);
        set(CURLOPT_ERRORBUFFER, why);
        set(CURLOPT_URL, url.c_str());
        if (url.starts_with("http://127.0.0.1:")) set(CURLOPT_PROXY, ""); // what stays here needs no proxy
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        set(CURLOPT_FOLLOWLOCATION, 1L);
        set(CURLOPT_MAXREDIRS, 10L);
        set(CURLOPT_CONNECTTIMEOUT, 10L);
        set(CURLOPT_LOW_SPEED_LIMIT, 1000L);
        set(CURLOPT_LOW_SPEED_TIME, long(patience));
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L); // don't wait for a slow name server
        set(CURLOPT_WRITEFUNCTION, &Transfer::take);
        set(CURLOPT_WRITEDATA, this);
        set(CURLOPT_NOPROGRESS, 0L);
        set(CURLOPT_XFERINFOFUNCTION, &Transfer::advance);
        set(CURLOPT_XFERINFODATA, this);
        if (form) {
            set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(form->size()));
            set(CURLOPT_COPYPOSTFIELDS, form->c_str());
        }
    }
    template <class V> void set(CURLoption what, V value) { curl_easy_setopt(curl.get(), what, value); }

    static size_t take(char* data, size_t, size_t size, Transfer* t) {
        std::string& body = t->request->body;
        if (size > t->most - body.size()) {
            t->tooLarge = true;
            return 0;
        }
        body.append(data, size);
        return size;
    }
    static int advance(Transfer* t, curl_off_t all, curl_off_t now, curl_off_t, curl_off_t) {
        if (all > 0) t->request->progress = float(double(now) / double(all));
        return t->request->cancelled;
    }

    std::string host() const { // Only this is logged: the rest of an address may contain a token.
        char* url = nullptr;
        char* name = nullptr;
        std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
        curl_easy_getinfo(curl.get(), CURLINFO_EFFECTIVE_URL, &url);
        if (curl_url_set(parts.get(), CURLUPART_URL, url, CURLU_NON_SUPPORT_SCHEME) ||
            curl_url_get(parts.get(), CURLUPART_HOST, &name, 0))
            return "?";
        std::string out = name;
        curl_free(name);
        return out;
    }

    void finish(CURLcode result, Log& log) {
        HttpRequest& r = *request;
        long status = 0;
        curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
        r.status = int(status);
        if (r.cancelled)
            r.error = "cancelled";
        else if (tooLarge)
            r.error = "the answer is larger than " + std::to_string(most) + " bytes";
        else if (result != CURLE_OK)
            r.error = *why ? why : curl_easy_strerror(result);
        else if (status >= 400)
            r.error = "the server answers " + std::to_string(status);
        else
            r.progress = 1;
        if (!r.error.empty() && !r.cancelled) log.warning("request to " + host() + ": " + r.error);
        r.done = true;
    }
};

// The thread that runs all transfers.
struct Http::Worker {
    explicit Worker(Log& l) : log(l) {}
    ~Worker() {
        stop = true;
        curl_multi_wakeup(multi.get());
        thread.join();
    }
    void add(std::unique_ptr<Transfer> t) {
        std::lock_guard hold(lock);
        fresh.push_back(std::move(t));
        curl_multi_wakeup(multi.get());
    }

    void run() {
        sigset_t broken; // a closed connection must not end the program
        sigemptyset(&broken);
        sigaddset(&broken, SIGPIPE);
        pthread_sigmask(SIG_BLOCK, &broken, nullptr);
        while (!stop) {
            begin();
            int left = 0;
            curl_multi_perform(multi.get(), &left);
            while (CURLMsg* m = curl_multi_info_read(multi.get(), &left)) {
                if (m->msg == CURLMSG_DONE) {
                    Transfer* t = nullptr;
                    curl_easy_getinfo(m->easy_handle, CURLINFO_PRIVATE, &t);
                    end(t, m->data.result);
                }
            }
            for (size_t i = running.size(); i-- > 0;)
                if (running[i]->request->cancelled) end(running[i].get(), CURLE_ABORTED_BY_CALLBACK);
            curl_multi_poll(multi.get(), nullptr, 0, running.empty() ? 60000 : 100, nullptr);
        }
        while (!running.empty())
            end(running.back().get(), CURLE_ABORTED_BY_CALLBACK);
    }
    void begin() {
        std::lock_guard hold(lock);
        for (auto& t : fresh) {
            curl_multi_add_handle(multi.get(), t->curl.get());
            running.push_back(std::move(t));
        }
        fresh.clear();
    }
    void end(Transfer* t, CURLcode result) {
        curl_multi_remove_handle(multi.get(), t->curl.get());
        if (stop) t->request->cancelled = true;
        t->finish(result, log);
        std::erase_if(running, [&](auto& r) { return r.get() == t; });
    }

    Log& log;
    std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> multi{curl_multi_init(), curl_multi_cleanup};
    std::vector<std::unique_ptr<Transfer>> running, fresh;
    std::mutex lock; // protects fresh
    std::atomic<bool> stop = false;
    std::thread thread{[this] { run(); }};
};

Http::Http(Log& log) : log_(log) { curl_global_init(CURL_GLOBAL_DEFAULT); }
Http::~Http() = default;

std::shared_ptr<HttpRequest> Http::start(const std::string& url, const std::string* form,
    Handler<const HttpRequest&> end, size_t most) {
    auto request = std::make_shared<HttpRequest>();
    if (!worker_) worker_ = std::make_unique<Worker>(log_);
    worker_->add(std::make_unique<Transfer>(request, url, form, most, patience));
    bool asked(end);
    waiting_.push_back({request, std::move(end), asked});
    return request;
}

std::shared_ptr<HttpRequest> Http::get(const std::string& url, Handler<const HttpRequest&> end, size_t most) {
    return start(url, nullptr, std::move(end), most);
}

std::shared_ptr<HttpRequest> Http::post(const std::string& url, const Form& form, Handler<const HttpRequest&> end,
    size_t most) {
    std::string body;
    for (auto& [name, value] : form)
        body += (body.empty() ? "" : "&") + escape(name) + "=" + escape(value);
    return start(url, &body, std::move(end), most);
}

void Http::deliver() {
    for (auto& w : waiting_)
        if (w.asked && !w.end && w.request.use_count() <= 2) w.request->cancel(); // nobody else holds it
    auto done = std::stable_partition(waiting_.begin(), waiting_.end(), [](auto& w) { return !w.request->done; });
    std::vector<Waiting> ended(std::make_move_iterator(done), std::make_move_iterator(waiting_.end()));
    waiting_.erase(done, waiting_.end());
    for (auto& w : ended) { // an exception affects only this request
        try {
            if (!w.request->cancelled) w.end(*w.request);
        } catch (const std::exception& e) {
            log_.error(std::string("an answer to a request: ") + e.what());
        }
    }
}

std::string Http::escape(std::string_view text) {
    if (text.empty()) return "";
    std::unique_ptr<char, decltype(&curl_free)> out(curl_easy_escape(nullptr, text.data(), int(text.size())),
        curl_free);
    return out ? out.get() : "";
}
