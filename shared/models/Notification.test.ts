/*
 * Covers how notifications are read, which texts are shown for them, the list of tabs and the
 * reminder settings. The JSON is often incomplete or odd on purpose, to pin down which fallback
 * takes the place of a value and which missing fields throw.
 */
import { describe, expect, it } from 'vitest'
import {
  NotificationDataModel,
  NotificationItemModel,
  NotificationModel,
  notificationBody,
  notificationItemTitle,
  notificationTitle,
  notificationTypes,
} from './Notification.ts'
import { dailyGoalMinutes, NotificationSettingModel } from './NotificationSetting.ts'

describe('a notification', () => {
  it('is read with what it says about its media', () => {
    const notification = NotificationModel.fromJson({
      id: 12,
      title: 'New episode',
      read_at: null,
      data: {
        title: 'New episode',
        fa_title: 'قسمت تازه',
        action: 'series',
        image_size: 'huge',
        root_comment_id: '15',
        reply_comment_id: 'x',
        items: [{ id: 4, type: 'series', series_season_id: 2, imdb_rate: 7.5, release_date: '2026-03-01' }],
      },
    })
    // The number 12 becomes a text, and both the null `read_at` and the absent `body` become ''.
    expect(notification).toMatchObject({ id: '12', read_at: '', body: '' })
    // 'huge' is no image size and gives 'small', 'x' is no integer and gives undefined, and
    // `series_season_id` fills `season_id`.
    expect(notification.data).toMatchObject({
      notificationType: 'info',
      image_size: 'small',
      action: 'series',
      root_comment_id: 15,
      reply_comment_id: undefined,
      isNew: true,
      items: [{ season_id: 2, photos: [] }],
    })
    // `data` is the one required field of a notification.
    expect(() => NotificationModel.fromJson({ id: 1 })).toThrow('NotificationModel.data: expected a value')
  })

  it('speaks the language of the reader where it can', () => {
    const data = NotificationDataModel.fromJson({ title: 'Hello', body: 'Broken \ud83d', fa_title: '<p>سلام</p>' })
    expect([true, false].map(isEnglish => notificationTitle(data, isEnglish))).toEqual(['Hello', 'سلام'])
    // Without `fa_body` the other language gets `body`, whose lone half of a surrogate pair is
    // replaced by U+FFFD.
    expect(notificationBody(data, false)).toBe('Broken \ufffd')
    // Titles of items have no such fallback: the English one is not shown in place of a missing
    // `fa_title`.
    expect(notificationItemTitle(NotificationItemModel.fromJson({ title: 'Night trains' }), false)).toBe('')
  })

  it('loses its markup, but no words that stand between signs', () => {
    const data = NotificationDataModel.fromJson({ body: '<b>Sara</b>: &lt;Friends&gt; is the best &amp; funniest' })
    // Tags have to go before entities are decoded, or `<Friends>` would be taken for a tag and
    // lost.
    expect(notificationBody(data, true)).toBe('Sara: <Friends> is the best & funniest')
  })
})

it('lists the kinds of notifications that it understands', () => {
  const kinds = notificationTypes.fromAnswer({ data: [{ type: 'comment', unread_count: 2 }, 7, { type: 'media' }] })
  // The bare 7 is left out and does not spoil the tabs around it.
  expect(kinds?.map(({ type }) => type)).toEqual(['comment', 'media'])
  expect(notificationTypes.fromAnswer({})).toEqual([])
})

describe('the reminder settings', () => {
  // These five are the required fields, so they are the least that can be read.
  const switches = {
    event_base: true,
    reminder: true,
    channel_subscribe: false,
    series_subscribe: true,
    movie_subscribe: false,
  }

  it('have an answer to everything but their switches', () => {
    const settings = NotificationSettingModel.fromJson({
      ...switches,
      daily_goal: 'regular',
      repeated_on: ['monday', 'x'],
    })
    // An unknown day is not dropped but read as 'sunday', so the list keeps its length.
    expect(settings).toMatchObject({ repeated_on: ['monday', 'sunday'], reminder_time: '', intensity: 'minimal' })
    expect(dailyGoalMinutes(settings)).toBe(10)
    expect(() => NotificationSettingModel.fromJson({})).toThrow('event_base: expected a value')
  })

  it('are sent whole', () => {
    // The empty `reminder_time` that reading leaves is written as '12:00', and the other fallbacks
    // are sent like chosen values.
    expect(NotificationSettingModel.toJson(NotificationSettingModel.fromJson(switches))).toEqual({
      ...switches,
      reminder_notification: false,
      daily_goal: 'fast',
      repeated_on: [],
      reminder_time: '12:00',
      intensity: 'minimal',
    })
  })
})
