/** The paths that belong to the services; all others are the app's own. The dev server uses this, too. */
module.exports = {
  servicePath:
    /^\/(img(?=\?|$)|(core|fnb|report|plugins|public|Place|local|v1|hrm-(?!recruit\/|proto\/)[\w-]+|vask-[\w-]+)\/)/,
};
