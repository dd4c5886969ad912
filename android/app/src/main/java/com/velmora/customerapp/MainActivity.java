package com.velmora.customerapp;

import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    static {
        OwnConnections.use();
    }
}
