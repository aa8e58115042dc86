using System.Globalization;

namespace Engine.Interface;

/// <summary>A line of text with a caret and a selection, which extends from where it began to the caret.</summary>
sealed class EditedLine
{
    int _selectedFrom;

    public string Text { get; private set; } = "";
    public ContentType Content { get; set; }
    public int Caret { get; private set; }

    public int SelectionStart => Math.Min(Caret, _selectedFrom);
    public int SelectionEnd => Math.Max(Caret, _selectedFrom);
    public bool HasSelection => Caret != _selectedFrom;
    public string Selection => Text[SelectionStart..SelectionEnd];

    public void Replace(string text)
    {
        Text = text;
        MoveTo(text.Length);
    }

    public void MoveTo(int place, bool selecting = false)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selecting)
            _selectedFrom = Caret;
    }

    public void MoveLeft(bool selecting, bool byWord = false) =>
        MoveTo(byWord ? WordBefore(Caret) : HasSelection && !selecting ? SelectionStart : LetterBefore(Caret), selecting);

    public void MoveRight(bool selecting, bool byWord = false) =>
        MoveTo(byWord ? WordAfter(Caret) : HasSelection && !selecting ? SelectionEnd : LetterAfter(Caret), selecting);

    /// <summary>Selects the word at the caret.</summary>
    public void SelectWord()
    {
        var (start, end) = (Caret, Caret);
        while (start > 0 && !char.IsWhiteSpace(Text[start - 1]))
            start--;
        while (end < Text.Length && !char.IsWhiteSpace(Text[end]))
            end++;
        MoveTo(start);
        MoveTo(end, selecting: true);
    }

    public void SelectAll()
    {
        MoveTo(0);
        MoveTo(Text.Length, selecting: true);
    }

    /// <summary>Replaces the selection by the text, cut off at the maximum length.</summary>
    public void Insert(string text, int maxLetters)
    {
        var (before, after) = (Text[..SelectionStart], Text[SelectionEnd..]);
        text = WhatFits(before, text, after);
        var room = Math.Max(0, maxLetters - Count(before) - Count(after));
        var letters = StringInfo.ParseCombiningCharacters(text);
        if (letters.Length > room)
            text = text[..letters[room]];
        Text = before + text + after;
        MoveTo(before.Length + text.Length);
    }

    public void EraseBefore(bool byWord = false)
    {
        if (!HasSelection)
            MoveLeft(selecting: true, byWord);
        Insert("", maxLetters: int.MaxValue);
    }

    public void EraseAfter(bool byWord = false)
    {
        if (!HasSelection)
            MoveRight(selecting: true, byWord);
        Insert("", maxLetters: int.MaxValue);
    }

    /// <summary>
    /// Returns the characters of the text that may be inserted. In a line for numbers, these
    /// are the ones that keep the number valid.
    /// </summary>
    string WhatFits(string before, string text, string after)
    {
        if (Content == ContentType.Text)
            return text;
        var fitting = "";
        foreach (var letter in text)
            if (IsNumber(before + fitting + letter + after))
                fitting += letter;
        return fitting;
    }

    /// <summary>Whether the text is a number or the beginning of one.</summary>
    bool IsNumber(string text)
    {
        var digits = text.StartsWith('-') ? text[1..] : text;
        var point = Content == ContentType.DecimalNumber ? digits.IndexOfAny(['.', ',']) : -1;
        return (point < 0 ? digits : digits.Remove(point, 1)).All(char.IsAsciiDigit);
    }

    /// <summary>Counts the letters that the player sees, each of which may consist of several characters.</summary>
    static int Count(string text) => new StringInfo(text).LengthInTextElements;

    int LetterBefore(int place) => StringInfo.ParseCombiningCharacters(Text).LastOrDefault(start => start < place);

    /// <summary>Returns the start of the word before this position.</summary>
    int WordBefore(int place)
    {
        while (place > 0 && char.IsWhiteSpace(Text[place - 1]))
            place--;
        while (place > 0 && !char.IsWhiteSpace(Text[place - 1]))
            place--;
        return place;
    }

    int WordAfter(int place)
    {
        while (place < Text.Length && char.IsWhiteSpace(Text[place]))
            place++;
        while (place < Text.Length && !char.IsWhiteSpace(Text[place]))
            place++;
        return place;
    }

    public int LetterAfter(int place) =>
        place < Text.Length ? place + StringInfo.GetNextTextElementLength(Text, place) : place;
}
