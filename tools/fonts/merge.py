#!/usr/bin/python3
"""Merges the overlapping outlines of each letter in these fonts, and writes the fonts to the content folder.

Otherwise, smooth edges would show a spot where outlines cross.
"""
import os, sys
import fontforge
from fontTools.pens.ttGlyphPen import TTGlyphPen
from fontTools.ttLib import TTFont

for path in sys.argv[1:]:
    font = TTFont(path, recalcTimestamp=False)
    # FontForge only merges the outlines. If it wrote the font, it would also move Arabic letters closer together.
    for glyph in fontforge.open(path).glyphs():
        glyph.unlinkRef()
        if glyph.selfIntersects():
            glyph.removeOverlap()
            glyph.round()
            glyph.correctDirection()
            pen = TTGlyphPen(None)
            glyph.draw(pen)
            font["glyf"][font.getGlyphName(glyph.originalgid)] = pen.glyph()
    font.save(os.path.join("../../content/fonts", os.path.basename(path)))
