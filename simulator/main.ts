/*
 * Starts the simulator with the port, host and app from the environment, prints its address, and
 * exits with status 1 if starting fails.
 */
import { startSimulator } from './server';

const port = Number(process.env.PORT ?? 8080);

startSimulator({ port, host: process.env.HOST, app: process.env.APP }).then(
  (simulator) => console.log(`http://localhost:${simulator.port}`),
  (error: NodeJS.ErrnoException) => {
    console.error(
      error.code === 'EADDRINUSE'
        ? `Port ${port} is taken. Choose another one: PORT=${port + 1} npm start`
        : error,
    );
    process.exit(1);
  },
);
