// Nothing to do on a phone: only a browser has a history besides the router's own. pastSessions.web.ts handles that.
export {};
