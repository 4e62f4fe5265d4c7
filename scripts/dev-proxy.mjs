// `ng serve` serves the app alone: what belongs to the local airline is passed on to it.
const target = `http://localhost:${process.env.AIRLINE_PORT}`;
const paths = ['/api', '/oauth', '/corporate', '/weather', '/public/assets'];

export default Object.fromEntries(paths.map((path) => [path, { target }]));
