using Engine.Interface;
using Engine.Text;

namespace Look;

/// <summary>The row of a setting: an icon, its name and a switch. A line separates it from the row above.</summary>
public sealed class SettingRow : UiComponent, IPointerClick
{
    const float TextFromTile = 32, IconShare = 0.56f;

    static readonly float Height = DesignToken.At("component.settingsRow.height"), TileSize = DesignToken.At("component.settingsRow.icon");

    readonly Divider _line = new() { Place = Place.TopBar(Divider.Width) };
    readonly Toggle _toggle;

    /// <param name="control">A switch, or a component that contains one.</param>
    public SettingRow(string icon, Text name, UiComponent control)
    {
        TakesRays = true;
        _toggle = control.Object.Find<Toggle>()!;
        Place = Place.TopBar(Height);
        name.Place = Place.Fill(left: TileSize + TextFromTile, right: Switch.Size.X + TextFromTile);
        name.Align = Align.Left;
        control.Place = Place.Right(0, Switch.Size.X, Switch.Size.Y);
        Object.Add(new ReadingOrder());
        Add(_line,
            new Card { Place = Place.Left(0, TileSize, TileSize), Children = [new Icon(icon, TileSize * IconShare)] },
            name, control);
    }

    bool IsFirst => Object.Parent?.Children.First(static child => child.Active) == Object;

    /// <summary>Passes a click on the icon or the name on to the switch.</summary>
    public void OnPointerClick(PointerEvent pointer) => _toggle.OnPointerClick(pointer);

    protected override void OnEnabled() => _line.Active = !IsFirst;
}
