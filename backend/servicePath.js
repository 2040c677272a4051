/** The addresses that the services answer; all others belong to the app. The dev server asks this too. */
module.exports = {
  servicePath:
    /^\/(img(?=\?|$)|(core|fnb|report|plugins|public|Place|local|v1|hrm-(?!recruit\/|proto\/)[\w-]+|vask-[\w-]+)\/)/,
};
