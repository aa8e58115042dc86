using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Windowing;

/// <summary>Converts the events of mouse, pen, fingers and keyboard, and adds them to the game's input record.</summary>
sealed unsafe class WindowInput(SDL_Window* window, InputRecord record)
{
    // Ctrl or the Windows or Command key, depending on the system.
    const SDL_Keymod Command = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI;
    const SDL_Keymod ByWord = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT;

    /// <summary>The shortest time between a press and its release, or the next press.</summary>
    const double FastestSeconds = 0.03;

    /// <summary>The fingers on the screen. The index of a finger is its id in the game.</summary>
    readonly List<SDL_FingerID?> _fingers = [];

    /// <summary>The box around the edited text at which input methods open their windows; null before the first.</summary>
    SKRect? _inputMethodsAt;

    // In seconds of SDL's clock.
    double _frameBegan, _readingBegan, _readingEnded, _lastButtonAt;

    /// <summary>Reads the events that arrived during the last frame.</summary>
    public void ReadEventsOfFrame(double frameSeconds)
    {
        _readingBegan = ToSeconds(SDL_GetTicksNS());
        _frameBegan = _readingBegan - frameSeconds;
        SDL_PumpEvents();
        _readingEnded = ToSeconds(SDL_GetTicksNS());
    }

    public void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                record.Add(new(InputKind.Move, ToPixels(happened.motion.x, happened.motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                record.Add(new(InputKind.Press, ToPixels(happened.button.x, happened.button.y)) { At = TimeOf(happened.button) });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                record.Add(new(InputKind.Release, ToPixels(happened.button.x, happened.button.y)) { At = TimeOf(happened.button) });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                record.Add(new(InputKind.OtherPress, ToPixels(happened.button.x, happened.button.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                record.Add(new(InputKind.OtherRelease, ToPixels(happened.button.x, happened.button.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                record.Add(new(InputKind.Wheel, ToPixels(happened.wheel.mouse_x, happened.wheel.mouse_y), happened.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                record.Add(new(InputKind.Text, Text: happened.text.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when ToKey(happened.key) is var key and not Key.None:
                var modifiers = happened.key.mod;
                var pasted = key == Key.Paste ? SDL_GetClipboardText() ?? "" : "";
                record.Add(new(InputKind.Key, Text: pasted, Key: key, Shift: (modifiers & SDL_Keymod.SDL_KMOD_SHIFT) != 0, ByWord: (modifiers & ByWord) != 0));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when ToKey(happened.key) is var key and not Key.None:
                record.Add(new(InputKind.KeyRelease, Key: key));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Touch(happened.tfinger, TouchPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Touch(happened.tfinger, TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                Touch(happened.tfinger, TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Touch(happened.tfinger, TouchPhase.Cancelled);
                break;
        }
    }

    /// <summary>Tells the system whether a text is being edited, and where.</summary>
    public void UpdateTextInput()
    {
        if (record.EditedTextArea is { } textArea && textArea != _inputMethodsAt)
            PlaceInputMethods(textArea);
        var isWanted = record.EditedTextArea != null;
        if (isWanted == SDL_TextInputActive(window))
            return;
        if (isWanted)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    /// <summary>
    /// Lets input methods open their windows, such as a list of Japanese words to choose from, at the edited text instead of in a corner of
    /// the screen.
    /// </summary>
    void PlaceInputMethods(SKRect textArea)
    {
        _inputMethodsAt = textArea;
        var density = SDL_GetWindowPixelDensity(window);
        var area = new SDL_Rect
        {
            x = (int)(textArea.Left / density),
            y = (int)(textArea.Top / density),
            w = (int)(textArea.Width / density),
            h = (int)(textArea.Height / density),
        };
        SDL_SetTextInputArea(window, &area, cursor: 0);
    }

    // Touch pads report fingers too, but these only move the mouse. The end of a known touch always counts: its screen may be gone by the
    // time the game reads the event, as when the device falls asleep.
    void Touch(in SDL_TouchFingerEvent finger, TouchPhase phase)
    {
        if (!_fingers.Contains(finger.fingerID) && SDL_GetTouchDeviceType(finger.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT)
            return;
        var size = Display.Size;
        var position = new Vector2(finger.x, 1 - finger.y) * size;
        var movement = new Vector2(finger.dx, -finger.dy) * size;
        var id = IdOf(finger.fingerID);
        record.Touch(new(id, phase, position, movement) { At = ToSeconds(finger.timestamp) });
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
            _fingers[id] = null;
    }

    int IdOf(SDL_FingerID finger)
    {
        var known = _fingers.IndexOf(finger);
        if (known >= 0)
            return known;
        var free = _fingers.IndexOf(null);
        if (free < 0)
        {
            free = _fingers.Count;
            _fingers.Add(null);
        }
        _fingers[free] = finger;
        return free;
    }

    /// <summary>Converts from the window's own units, with y down, to pixels with y up.</summary>
    Vector2 ToPixels(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return new(x * density, Display.Height - y * density);
    }

    /// <summary>
    /// Returns the time of a press or release. On X11, SDL only knows when it has read the event, after the frame. The time is then
    /// estimated.
    /// </summary>
    double TimeOf(in SDL_MouseButtonEvent button)
    {
        var at = ToSeconds(button.timestamp);
        var isTimeOfReading = at >= _readingBegan && at <= _readingEnded;
        return _lastButtonAt = isTimeOfReading ? EstimateTime(button.down, latest: at) : at;
    }

    /// <summary>
    /// Estimates when a press or release happened during the last frame. A press right after another one may be ignored, so the last
    /// press gets the latest possible time, and all other events the earliest.
    /// </summary>
    double EstimateTime(bool isPress, double latest)
    {
        var earliest = Math.Max(_frameBegan, _lastButtonAt + FastestSeconds);
        var isLastPress = isPress && !SDL_HasEvent(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN);
        return isLastPress ? latest : Math.Min(earliest, latest);
    }

    static double ToSeconds(ulong nanoseconds) => nanoseconds / 1e9;

    static Key ToKey(in SDL_KeyboardEvent key) => key.key switch
    {
        // These keys don't repeat while held down, as they would click one button after another.
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER when !key.repeat => Key.Enter,
        SDL_Keycode.SDLK_ESCAPE when !key.repeat => Key.Escape,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        _ when (key.mod & Command) == 0 => Key.None,
        SDL_Keycode.SDLK_C => Key.Copy,
        SDL_Keycode.SDLK_X => Key.Cut,
        SDL_Keycode.SDLK_V => Key.Paste,
        SDL_Keycode.SDLK_A => Key.SelectAll,
        SDL_Keycode.SDLK_Z => (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) == 0 ? Key.Undo : Key.Redo,
        SDL_Keycode.SDLK_Y => Key.Redo,
        SDL_Keycode.SDLK_S when !key.repeat => Key.Save,
        _ => Key.None,
    };
}
