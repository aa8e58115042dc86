using System.Numerics;
using Engine.Windowing;

namespace Engine.Interface;

public enum ContentType { Text, WholeNumber, DecimalNumber }

/// <summary>
/// A line of text that the player can edit. Editing starts with a click, and ends with Enter, Tab or a click elsewhere. Escape also ends
/// it, and restores the text.
/// </summary>
public class TextField : Control, IDrag
{
    const float BlinkSeconds = 0.5f, DoubleClickSeconds = 0.4f;

    readonly EditedLine _line = new();
    TextCaret _caret = null!;
    string _textBefore = "";
    double _movedAt, _pressedAt = double.NegativeInfinity;
    Vector2 _pressedPoint;
    bool _isDoubleClick;

    /// <summary>Raised at every change that the player makes.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised when the player has finished editing, even if the text is the same.</summary>
    public event Action<string>? Ended;

    /// <summary>The text. Setting it raises no event.</summary>
    public string Text
    {
        get => _line.Text;
        set
        {
            _line.Replace(value);
            ShowText();
        }
    }

    /// <summary>The kind of content that the player can enter. <see cref="Text"/> can be set to anything.</summary>
    public ContentType Content { get => _line.Content; set => _line.Content = value; }

    public int MaxLetters { get; set; } = int.MaxValue;

    /// <summary>The label that shows the text, in front of the other children.</summary>
    public required Label Label
    {
        get;
        init
        {
            field = value;
            _caret = new(value, _line) { Enabled = false };
            value.Lines = 1;
            value.Add(_caret);
            Add(value);
            ShowText();
        }
    }

    public bool IsEditing => App.Current.Pointer.Editing == this;

    public void BeginEditing()
    {
        if (IsEditing)
            return;
        App.Current.Pointer.Editing?.EndEditing();
        App.Current.Pointer.Editing = this;
        _textBefore = Text;
        ShowText();
        ShowState();
    }

    /// <summary>Starts editing with the whole text selected, so that typing replaces it.</summary>
    public void BeginWritingOver()
    {
        BeginEditing();
        _line.SelectAll();
        ShowText();
    }

    public void EndEditing()
    {
        if (!IsEditing)
            return;
        App.Current.Pointer.Editing = null;
        _caret.Enabled = false;
        ShowState();
        Ended.Raise(this, Text);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!CanBeUsed)
            return;
        BeginEditing();
        MoveCaretTo(pointer, selecting: false);
        var isSamePlace = Vector2.Distance(pointer.Position, _pressedPoint) <= PointerCalls.ClickRadius * Canvas.PixelsPerUnit;
        _isDoubleClick = isSamePlace && Time.RealNow - _pressedAt < DoubleClickSeconds;
        if (_isDoubleClick)
            _line.SelectWord();
        (_pressedAt, _pressedPoint) = (Time.RealNow, pointer.Position);
        ShowText();
    }

    public void OnDrag(PointerEvent pointer)
    {
        // A hand that trembles during a double-click mustn't change the selection.
        if (IsEditing && !_isDoubleClick)
            MoveCaretTo(pointer, selecting: true);
    }

    internal void Write(string text)
    {
        _line.Insert(text, MaxLetters);
        ShowEdit();
    }

    internal void Press(in InputEvent pressed)
    {
        switch (pressed.Key)
        {
            case Key.Enter or Key.Tab:
                EndEditing();
                return;
            case Key.Escape:
                _line.Replace(_textBefore);
                ShowEdit();
                EndEditing();
                return;
            case Key.Left:
                _line.MoveLeft(pressed.Shift, pressed.ByWord);
                break;
            case Key.Right:
                _line.MoveRight(pressed.Shift, pressed.ByWord);
                break;
            case Key.Home or Key.Up:
                _line.MoveTo(0, pressed.Shift);
                break;
            case Key.End or Key.Down:
                _line.MoveTo(Text.Length, pressed.Shift);
                break;
            case Key.SelectAll:
                _line.SelectAll();
                break;
            case Key.Backspace:
                _line.EraseBefore(pressed.ByWord);
                break;
            case Key.Delete:
                _line.EraseAfter(pressed.ByWord);
                break;
            case Key.Copy when _line.HasSelection:
                App.Current.Copy(_line.Selection);
                break;
            case Key.Cut when _line.HasSelection:
                App.Current.Copy(_line.Selection);
                _line.EraseBefore();
                break;
            case Key.Paste:
                _line.Insert(pressed.Text.ReplaceLineEndings(" "), MaxLetters);
                break;
        }
        ShowEdit();
    }

    protected internal override void OnFrame()
    {
        if (IsEditing)
            _caret.Enabled = (Time.RealNow - _movedAt) % (2 * BlinkSeconds) < BlinkSeconds || _line.HasSelection;
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        EndEditing();
    }

    void MoveCaretTo(PointerEvent pointer, bool selecting)
    {
        _line.MoveTo(_caret.FindPlace(pointer.Position), selecting);
        ShowText();
    }

    void ShowEdit()
    {
        var hasChanged = Label.Text != Text;
        ShowText();
        if (hasChanged)
            Changed.Raise(this, Text);
    }

    void ShowText()
    {
        Label.Text = Text;
        // Restarts the blinking, so that a caret that has just moved is visible.
        _movedAt = Time.RealNow;
        Redrawing.Request();
    }
}
