using Engine.Interface;
using Look;

namespace UI.Screens;

partial class TimeLevelInitialScreen
{
    readonly Label _timeLeftText = new Heading();

    public TimeLevelInitialScreen()
    {
        Object.Add(new ScreenFade());
        Add(new Announcement("Time", "clock", "Announcement.Time", new Icon("clock", 52), _timeLeftText));
    }
}
