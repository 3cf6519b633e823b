import type { Database } from './database/Database';
import type { Outbox } from './dev/Outbox';
import type { RequestRules } from './dev/RequestRules';
import type { GivenAnswers } from './http/answerOnce';
import type { ChatSockets } from './rest/chat/ChatSockets';
import type { ScanJobs } from './rest/scan/ScanJobs';
import type { UploadFiles } from './rest/uploads/UploadFiles';
import type { Auth } from './session/createAuth';
import type { Settings } from './settings';

/** What the parts of the service work with. Each subject's routes get all of it and take what they need. */
export type Service = {
  settings: Settings;
  /** Host names, with port, under which the service answers. */
  hosts: string[];
  /** Origins of the pages that may call it: its own and those of the settings. */
  webOrigins: string[];
  database: Database;
  auth: Auth;
  sockets: ChatSockets;
  uploads: UploadFiles;
  scans: ScanJobs;
  outbox: Outbox;
  rules: RequestRules;
  givenAnswers: GivenAnswers;
  /** Brings back the state that a new service starts with. */
  reset(): Promise<void>;
};
