/** No version asks for anything. */
module.exports = () => false;
