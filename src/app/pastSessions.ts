// A phone has no history beside the router's own; pastSessions.web.ts keeps a browser's in order.
export {};
