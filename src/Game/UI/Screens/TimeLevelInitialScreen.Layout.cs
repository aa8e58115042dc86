using Engine.Interface;
using Look;

namespace UI.Screens;

partial class TimeLevelInitialScreen
{
    readonly Label _timeLeftText = new Heading();

    public TimeLevelInitialScreen()
    {
        Object.Add(new ScreenFade());
        Add(new Announcement(kind: "Time", icon: "clock", nameKey: "Announcement.Time", new Icon("clock", 52), _timeLeftText));
    }
}
