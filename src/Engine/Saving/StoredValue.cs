namespace Engine.Saving;

enum ValueKind : byte { Int, Float, Text }

/// <summary>One value of the store: a text, or the 32 bits of a number.</summary>
readonly record struct StoredValue(ValueKind Kind, int Bits, string Text = "");
