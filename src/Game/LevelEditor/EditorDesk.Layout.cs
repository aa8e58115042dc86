using Engine.Interface;
using Look;

namespace LevelEditor;

partial class EditorDesk
{
    const float Gap = 30;

    readonly EditorBoard _board = new();
    readonly EditorHand _hand;
    readonly BoardMarks _marks;
    readonly EditorBar _bar = new() { Place = Place.TopBar(EditorBar.Height) };
    readonly ToolPanel _tools;
    readonly LevelList _list = new() { Place = Place.RightBar(LevelList.Width, Gap, top: EditorBar.Height + Gap, bottom: Gap) };
    readonly CheckerPanel _checker = new() { Place = Place.BottomBar(CheckerPanel.Height, Gap) };
    readonly Area _boardArea = new() { Place = Place.Fill(bottom: CheckerPanel.Height + 2 * Gap) };

    public EditorDesk()
    {
        var (tool, region, brushSize, longest, bends) = _session.Tools;
        _hand = Object.Add(new EditorHand(_board) { Tool = tool, Region = region, BrushSize = brushSize });
        _marks = new(_board, _hand);
        _tools = new(_hand, longest, bends) { Place = Place.LeftBar(ToolPanel.Width, Gap, top: EditorBar.Height + Gap, bottom: Gap) };
        Object.Add(_board.Object);
        var focus = new KeyboardFocus();
        Object.Add(new Canvas
        {
            With = [focus],
            Children =
            [
                _marks,
                new DeskArea
                {
                    MinWidth = 3500,
                    MinHeight = 2180,
                    Children =
                    [
                        new Area
                        {
                            Place = Place.Fill(ToolPanel.Width + 2 * Gap, EditorBar.Height, LevelList.Width + 2 * Gap),
                            Children = [_boardArea, _checker],
                        },
                        _tools,
                        _list,
                        _bar,
                        new FocusRing(focus),
                    ],
                },
            ],
        }.Object);

        _hand.Done += Remember;
        _hand.Cancelled += () => ShowBoard(_session.Now);
        _tools.FillWanted += Fill;
        _tools.ClearWanted += Clear;
        _tools.FlipWanted += Flip;
        _bar.LeaveWanted += EditorGame.Leave;
        _bar.Renamed += Rename;
        _bar.Resized += Resize;
        _bar.UndoWanted += Undo;
        _bar.RedoWanted += Redo;
        _bar.CheckWanted += Check;
        _bar.SaveWanted += Save;
        _bar.PlayWanted += Play;
        _list.Opened += Open;
        _list.NewWanted += () => GoTo(_session.NewLevel());
        _list.FolderChosen += ChooseFolder;
        _checker.ShowWanted += Mark;
        _checker.FillWanted += () => Fill(region: null);
    }
}
