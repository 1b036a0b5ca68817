// The members of a team, below the team's earnings.
import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { readRecord } from '@/app/server/ask';
import type { Fields } from '@/app/server/Http';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';

import { MEMBER_ROW, MemberCard } from './MemberCard';
import { type TeamMemberRecord, teamPage, type TeamSummary, teamSummary } from './team';
import { TeamCard } from './TeamCard';

interface Props {
  ref?: Ref<PagedListHandle<TeamMemberRecord>>;
  action: 'view_friends_list' | 'view_friends_list_all';
  /** Called for each reload; returns additional request fields. */
  fieldsOfReload?(isPulled: boolean): Fields;
  title: string;
  /** Shown between the card and the title. */
  search?: ReactNode;
  /** Shown at the end of the title's line. */
  link?: ReactNode;
}

const NO_DATES = { date: '', date2: '' };

const memberId = ({ user_id }: TeamMemberRecord) => user_id;

export function TeamList({ ref, action, fieldsOfReload, title, search, link }: Props) {
  const [team, setTeam] = useState<TeamSummary>();
  return (
    <PagedList
      ref={ref}
      reloadsOnReturn
      action={action}
      fields={NO_DATES}
      fieldsOfReload={fieldsOfReload}
      page={teamPage}
      identify={memberId}
      hidesReason
      EmptyMarginTop={60}
      onAnswer={(answer) => setTeam(readRecord(answer, teamSummary))}
      ListHeaderComponent={
        <View style={styles.head}>
          <TeamCard {...team} />
          {search}
          <View style={styles.heading}>
            <Text style={styles.title}>{title}</Text>
            {link}
          </View>
        </View>
      }
      renderItem={({ item }) => <MemberCard member={item} />}
      ItemLayout={MEMBER_ROW}
      recycles
    />
  );
}

const styles = StyleSheet.create({
  head: { gap: space.apart, padding: space.apart },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 17, fontWeight: '700', color: tint.ink },
});
