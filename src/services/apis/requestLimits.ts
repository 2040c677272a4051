/** Milliseconds after which a request fails. On a dead connection no answer would ever come. */
export const REQUEST_TIMEOUT = 30_000;
/** Photos take longer on a weak connection. */
export const UPLOAD_TIMEOUT = 120_000;

/** Settings for requests through the main client, which has no time limit of its own. */
export const defaultTimeout = { timeout: REQUEST_TIMEOUT };

/** For requests with personal data, such as a phone number: crash reports leave it out. */
export const sensitive = { redactReportBody: true };
