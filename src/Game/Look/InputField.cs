using System.Diagnostics.CodeAnalysis;
using Engine.Interface;
using Engine.Text;

namespace Look;

/// <summary>A text field for a single line.</summary>
public sealed class InputField : TextField
{
    const float Sides = 32;

    [SetsRequiredMembers]
    public InputField()
    {
        Object.Add(new InputWell(this));
        var text = new Text { Place = Place.Fill(left: Sides, right: Sides), Align = Align.Left };
        Label = text;
        StateChanged += () => text.Tone = Interactable ? Tone.Text : Tone.Mute;
    }
}
