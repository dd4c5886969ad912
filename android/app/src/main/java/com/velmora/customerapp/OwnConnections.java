package com.velmora.customerapp;

import java.io.IOException;
import java.net.MalformedURLException;
import java.net.Proxy;
import java.net.URL;
import java.net.URLConnection;
import java.net.URLStreamHandler;

/**
 * Gives each request to a server a connection of its own. On one that has been used before, Android sends a request again, unseen,
 * when the line breaks before the answer: a payment, too. The property http.keepAlive comes too late for that: the system has
 * read it before any app starts.
 */
final class OwnConnections extends URLStreamHandler {

    /** Knows the system's own way. */
    private final URL system;

    private OwnConnections(String protocol) throws MalformedURLException {
        system = new URL(protocol + "://localhost");
    }

    /** Once, before anything is sent. */
    static void use() {
        try {
            URLStreamHandler http = new OwnConnections("http");
            URLStreamHandler https = new OwnConnections("https");
            URL.setURLStreamHandlerFactory((protocol) -> protocol.equals("https") ? https : protocol.equals("http") ? http : null);
        } catch (MalformedURLException impossible) {
            throw new AssertionError(impossible);
        }
    }

    @Override
    protected URLConnection openConnection(URL url) throws IOException {
        return closed(systemUrl(url).openConnection());
    }

    @Override
    protected URLConnection openConnection(URL url, Proxy proxy) throws IOException {
        return closed(systemUrl(url).openConnection(proxy));
    }

    @Override
    protected int getDefaultPort() {
        return system.getDefaultPort();
    }

    /** An address takes over the way of the one that it goes on from. */
    private URL systemUrl(URL url) throws MalformedURLException {
        return new URL(system, url.toExternalForm());
    }

    private static URLConnection closed(URLConnection connection) {
        connection.setRequestProperty("Connection", "close");
        return connection;
    }
}
