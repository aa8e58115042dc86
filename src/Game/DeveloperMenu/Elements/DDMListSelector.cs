using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using global::DynamicDebugMenu.Elements;
using Look;

namespace Client.Scripts.Tools.DebugTools.DynamicDebugMenu.Elements;

/// <summary>
/// A row with a list of options to select from, and a text field that filters them. Meant for new pages; the menu doesn't use it
/// yet.
/// </summary>
[Template("Debug/ListSelector.prefab")]
public sealed class DDMListSelector : DDMElement
{
    const string DefaultButtonLabel = "Go", TooMany = "Too many options, filter more...";
    const int DefaultMaxListOptions = 75;
    const float ListHeight = 700;

    readonly Text _label = new("Text");
    readonly InputField _filterInput = new();
    readonly PillButton _button = new(DefaultButtonLabel);
    readonly VerticalList _listContainer = new();
    readonly List<ListOption> _listOptions = [];

    /// <summary>The index of the option that each row shows. Empty while there are too many to show.</summary>
    readonly Dictionary<int, int> _listOptionsIndices = [];

    readonly Card _list;
    Func<IReadOnlyList<string>>? _getOptions;
    Action<int>? _onSelect, _onClick;
    int _initValue, _selectedOptionIndex = -1, _maxListOptions = DefaultMaxListOptions;

    public DDMListSelector()
    {
        Show(_label, _filterInput, _button);
        Add(_list = new Well { Children = [new ScrollView { Place = Place.Fill(Gap, Gap, Gap, Gap), Content = _listContainer }] });
    }

    public static DDMListSelector Create(
        DDMContext context, string label, Func<IReadOnlyList<string>> optionsProvider, int initialIndex, Action<int> onSelect, Action<int> onClick) =>
        Create(context, label, DefaultButtonLabel, DefaultMaxListOptions, optionsProvider, initialIndex, onSelect, onClick);

    /// <param name="maxRows">The maximum number of options to list. If more match the filter, a hint is shown instead.</param>
    public static DDMListSelector Create(
        DDMContext context, string label, string buttonLabel, int maxRows, Func<IReadOnlyList<string>> optionsProvider, int initialIndex,
        Action<int> onSelect, Action<int> onClick)
    {
        var element = context.Make<DDMListSelector>(context.Config.ListSelectorTemplate);
        element._label.Text = label;
        element._button.Label.Text = buttonLabel;
        element._maxListOptions = maxRows;
        element._getOptions = optionsProvider;
        element._initValue = initialIndex;
        element._onSelect = onSelect;
        element._onClick = onClick;
        return element;
    }

    protected override void OnStarted()
    {
        ApplyFilter("");
        Select(_initValue);
        _filterInput.Changed += ApplyFilter;
        _button.Clicked += () => _onClick?.Invoke(_selectedOptionIndex);
    }

    protected override void Arrange()
    {
        base.Arrange();
        _list.Place = Place.At(Sides, Rect.Height, Rect.Width - 2 * Sides, ListHeight);
        Rect.Height += ListHeight + Gap;
    }

    void ApplyFilter(string filter)
    {
        var options = _getOptions?.Invoke() ?? [];
        var matches = options.Index().Where(option => option.Item.Contains(filter, StringComparison.OrdinalIgnoreCase)).ToArray();
        _listOptionsIndices.Clear();
        var hasTooMany = matches.Length > _maxListOptions;
        var count = hasTooMany ? 1 : matches.Length;
        while (_listOptions.Count < count)
            AddRow();
        for (var row = 0; row < _listOptions.Count; row++)
            _listOptions[row].Active = row < count;
        if (hasTooMany)
        {
            _listOptions[0].Show(TooMany, isUsable: false);
            _listOptions[0].SetQuietly(false);
            return;
        }
        foreach (var (row, (index, text)) in matches.Index())
        {
            _listOptionsIndices[row] = index;
            _listOptions[row].Show(text, isUsable: true);
        }
        Select(_selectedOptionIndex);
    }

    void AddRow()
    {
        var row = _listOptions.Count;
        var option = new ListOption();
        option.Changed += _ => OnRowClicked(row);
        _listOptions.Add(option);
        _listContainer.Add(option);
    }

    void Select(int optionIndex)
    {
        _selectedOptionIndex = optionIndex;
        foreach (var (row, index) in _listOptionsIndices)
            _listOptions[row].SetQuietly(index == optionIndex);
    }

    /// <summary>Selects the clicked option. Another click on it doesn't deselect it.</summary>
    void OnRowClicked(int row)
    {
        var index = _listOptionsIndices[row];
        _onSelect?.Invoke(index);
        Select(index);
    }

    sealed class ListOption : Toggle
    {
        const float Height = 84, CheckSize = 40;

        readonly Text _text = new() { Place = Place.Fill(left: Gap, right: Gap + CheckSize), Align = Align.Left };
        readonly Icon _check = new("check") { Place = Place.Right(Gap, CheckSize, CheckSize), Tone = Tone.Accent, Active = false };

        public ListOption()
        {
            Place = Place.TopBar(Height);
            Add(_text, _check);
            StateChanged += () =>
            {
                _check.Active = IsOn;
                _text.Tone = IsOn ? Tone.Accent : Interactable ? Tone.Text : Tone.Mute;
            };
        }

        public void Show(string text, bool isUsable) => (_text.Text, Interactable) = (text, isUsable);
    }
}
