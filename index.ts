import './src/App/start/entry';
