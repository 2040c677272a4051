// The app sees pictures, fonts and sounds as numbers.
module.exports = 1;
