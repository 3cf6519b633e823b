import './compileCache';
import { readSettings } from './settings';
import { startService } from './startService';

async function main(): Promise<void> {
  const service = await startService(readSettings(process.env));
  console.log(`Vellumtrove's local service answers on ${service.origin} (${Math.round(performance.now())} ms)`);

  const stop = async () => {
    await service.stop();
    process.exit();
  };
  process.once('SIGINT', () => void stop());
  process.once('SIGTERM', () => void stop());
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
