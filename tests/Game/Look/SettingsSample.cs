using Engine.Interface;
using Look;

namespace GameTests.Look;

/// <summary>A sample popup built only from the game's standard components.</summary>
sealed class SettingsSample : UiComponent
{
    public SettingsSample() => Add(
        new Scrim(),
        new Popup(height: 918)
        {
            Children =
            [
                new TitleRibbon("Settings"),
                new CloseButton(),
                new VerticalList
                {
                    Place = Place.Fill(Popup.Padding, 112, Popup.Padding),
                    Children =
                    [
                        new SettingRow("sound", new("Sound"), new Switch { IsOn = true }),
                        new SettingRow("music", new("Music"), new Switch { IsOn = true }),
                        new SettingRow("vibration", new("Vibration"), new Switch()),
                        new SettingRow("theme", new("Dark theme"), new Switch { IsOn = Theme.IsDark }),
                    ],
                },
                new PillButton("Support") { Icon = "support", Style = ColorStyleType.Blue, Place = Place.Bottom(104, 392, 128, x: -208) },
                new PillButton("Privacy") { Icon = "privacy", Style = ColorStyleType.Replay, Place = Place.Bottom(104, 392, 128, x: 208) },
                new Caption("Fletch 1.0.0") { Place = Place.Bottom(34, 400, 40) },
            ],
        });
}
