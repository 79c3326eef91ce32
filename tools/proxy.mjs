// What the development server passes on to the local back end, so that the page has one origin.
const target = `http://localhost:${process.env.PORT ?? 4300}`;
export default { '/api': { target }, '/public': { target }, '/local': { target } };
