import { append } from '@/components/icon/registry';

import { ChatIcons } from './ChatIcons';

append(ChatIcons);
