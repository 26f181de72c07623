/*
 * Hands the functions of `imageWork` to `serveWork` when the worker starts.
 */
import { imageWork } from './image-work.ts';
import { serveWork } from './serve-work.ts';

serveWork(imageWork);
