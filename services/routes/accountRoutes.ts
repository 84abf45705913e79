import { join } from 'node:path';
import { Hono } from 'hono';
import { createTemporaryPassword, logIn, resetPassword } from '../accounts/sessions';
import { name, sql } from '../database/sql';
import { sendOut } from '../outbox';
import { Refusal } from '../refusal';
import { readBody } from './readBody';
import type { ServiceEnv, Services } from './ServiceEnv';
