using System.Globalization;

namespace Engine.Interface;

/// <summary>A line of text with a caret in it, and with a selection when the caret was moved away from where that began.</summary>
sealed class EditedLine
{
    int _selectedFrom;

    public string Text { get; private set; } = "";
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

    public void MoveLeft(bool selecting) => MoveTo(HasSelection && !selecting ? SelectionStart : LetterBefore(Caret), selecting);
    public void MoveRight(bool selecting) => MoveTo(HasSelection && !selecting ? SelectionEnd : LetterAfter(Caret), selecting);

    public void SelectAll()
    {
        MoveTo(0);
        MoveTo(Text.Length, selecting: true);
    }

    /// <summary>Puts the text in the place of the selection, as much of it as there is room for.</summary>
    public void Insert(string text, int mostLetters)
    {
        var (before, after) = (Text[..SelectionStart], Text[SelectionEnd..]);
        var room = mostLetters - Count(before) - Count(after);
        while (Count(text) > Math.Max(0, room))
            text = text[..StringInfo.ParseCombiningCharacters(text)[^1]];
        Text = before + text + after;
        MoveTo(before.Length + text.Length);
    }

    public void EraseBefore()
    {
        if (!HasSelection)
            MoveLeft(selecting: true);
        Insert("", int.MaxValue);
    }

    public void EraseAfter()
    {
        if (!HasSelection)
            MoveRight(selecting: true);
        Insert("", int.MaxValue);
    }

    /// <summary>Letters as the player sees them: several characters may make one.</summary>
    static int Count(string text) => new StringInfo(text).LengthInTextElements;

    int LetterBefore(int place) => StringInfo.ParseCombiningCharacters(Text).LastOrDefault(start => start < place);

    public int LetterAfter(int place) =>
        place < Text.Length ? place + StringInfo.GetNextTextElementLength(Text, place) : place;
}
