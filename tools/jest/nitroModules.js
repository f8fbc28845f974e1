exports.NitroModules = {};
