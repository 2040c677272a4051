// Pictures, fonts and sounds are numbers to the app.
module.exports = 1;
