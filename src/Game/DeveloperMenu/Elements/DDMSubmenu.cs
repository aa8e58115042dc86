using Engine.Assets;
using Engine.Interface;
using Engine.Text;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>A row that opens another page of the menu.</summary>
[Template("Debug/Submenu.prefab")]
public sealed class DDMSubmenu : DDMElement
{
    const string Mark = "> ";

    readonly Text _text = new($"{Mark}Submenu") { Align = Align.Left, Place = Place.Fill(left: Sides, right: Sides) };
    readonly Button _button;
    Action? _action;

    public DDMSubmenu() => Add(_button = new Button { Children = [_text] });

    /// <summary>The title of the page that the row opens.</summary>
    internal string Title => _text.Text[Mark.Length..];

    public static DDMSubmenu Create(DDMContext context, string label, Action action)
    {
        var element = context.Make<DDMSubmenu>(context.Config.SubmenuTemplate);
        element._text.Text = $"{Mark}{label}";
        element._action = action;
        return element;
    }

    internal void Open() => _action?.Invoke();

    protected override void OnStarted() => _button.Clicked += Open;
}
