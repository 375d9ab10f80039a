/*
 * Defines what a film consists of and keeps the looks of the people who appear in the scenes. A
 * scene turns a moment into a string of SVG, so films and still pictures can be drawn from the
 * same functions. The looks are shared objects: other modules spread them to change a colour, and
 * a change made here shows wherever the person appears.
 */
import { amber, brick, coral, cream, green, honey, leaf, navy, sea, steel, teal } from '../art/colors.ts'
import type { Look } from '../art/person.ts'
import type { Point } from '../art/svg.ts'

/** `t` counts the seconds of the scene, `part` goes from 0 to 1 through it. */
export type Scene = (t: number, part: number) => string

/**
 * The names of the scenes are also used by the lines of a story and in the names of picture files,
 * so they must be changed together. The keys of close are taken from the same names, and its
 * points use the scene's units, with 0, 0 in the middle.
 */
export interface Film {
  readonly scenes: Readonly<Record<string, Scene>>
  /** Where the camera goes closer while a scene lasts. */
  readonly close?: Readonly<Record<string, Point>>
  /** Its subject stays near the middle, so that every ratio can be cut from it. */
  readonly cover: string
  /** What there is room for only on a wide cover. */
  readonly coverSides?: string
}

/**
 * The first three are skins and the other three hair, shared by several people.
 */
const light = '#F2C19C'
const tan = '#DDA27A'
const brown = '#B97D57'
const black = '#33282B'
const chestnut = '#6B4230'
const silver = '#D3D3D8'

export const sara: Look = {
  skin: light,
  hair: 'tail',
  hairColor: chestnut,
  top: coral,
  legs: navy,
  wear: 'dress',
}
export const oldMan: Look = {
  skin: light,
  hair: 'bald',
  hairColor: silver,
  beard: true,
  top: green,
  legs: '#4A5560',
  wear: 'coat',
}
export const traveller: Look = {
  skin: tan,
  hair: 'short',
  hairColor: black,
  top: teal,
  legs: navy,
}
export const villager: Look = {
  skin: light,
  hair: 'scarf',
  hairColor: honey,
  top: brick,
  legs: navy,
  wear: 'dress',
}
export const grandmother: Look = {
  skin: light,
  hair: 'bun',
  hairColor: silver,
  glasses: true,
  top: teal,
  legs: steel,
  wear: 'dress',
}
export const father: Look = {
  skin: tan,
  hair: 'short',
  hairColor: black,
  beard: true,
  top: amber,
  legs: navy,
}
export const ali: Look = {
  skin: tan,
  hair: 'curly',
  hairColor: black,
  top: coral,
  legs: teal,
}
export const mina: Look = {
  skin: light,
  hair: 'tail',
  hairColor: black,
  top: amber,
  legs: coral,
  wear: 'dress',
}
/**
 * The meeting film finds her by comparing with this very object to give her another hairColor for
 * one scene; a copy would not be recognised there.
 */
export const leila: Look = {
  skin: light,
  hair: 'scarf',
  hairColor: green,
  top: navy,
  legs: navy,
  wear: 'coat',
}
export const reza: Look = {
  skin: tan,
  hair: 'short',
  hairColor: black,
  glasses: true,
  top: cream,
  legs: navy,
}
export const colleague: Look = {
  skin: brown,
  hair: 'curly',
  hairColor: black,
  top: amber,
  legs: teal,
}
export const newcomer: Look = {
  skin: light,
  hair: 'long',
  hairColor: chestnut,
  top: coral,
  legs: navy,
}
export const brother: Look = {
  skin: tan,
  hair: 'curly',
  hairColor: chestnut,
  top: honey,
  legs: sea,
}
export const aunt: Look = {
  skin: light,
  hair: 'curly',
  hairColor: '#A9533A',
  top: honey,
  legs: navy,
}
export const nephew: Look = {
  skin: light,
  hair: 'short',
  hairColor: chestnut,
  top: leaf,
  legs: navy,
}
