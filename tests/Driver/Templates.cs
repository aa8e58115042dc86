using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Drawing;
using Engine.Interface;

namespace Driver;

/// <summary>Helpers for tests that run over all templates.</summary>
public static class Templates
{
    const BindingFlags AllOwn = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The height and width of the view, compared to those of the template in it.</summary>
    const float ViewScale = 1.2f;

    const float CameraHeight = 50;

    /// <summary>The background. It contrasts with light and dark templates, and none is entirely of this colour.</summary>
    static readonly Color Ground = Color.Parse("#4A5A63");

    static readonly NullabilityInfoContext Nullability = new();
    static readonly Dictionary<Type, FieldInfo[]> RequiredFields = [];

    /// <summary>Creates an instance of the template with this key, and shows it on a canvas or to a camera above it.</summary>
    public static SceneObject Show(this GameDriver game, string key)
    {
        var camera = game.App.World.Add(new Camera { Background = Ground });
        var template = game.App.Catalogue.Build(key);
        game.App.World.Add(template.Transform is RectTransform ? new Canvas().Object : new SceneObject("Stage")).Add(template);
        game.Run(1);

        var bounds = Box.Empty;
        foreach (var drawable in template.FindAll<Drawable>())
            if (!drawable.Bounds.IsEmpty)
                bounds = bounds.With(drawable.Bounds.Min).With(drawable.Bounds.Max);
        // The camera looks down, so the height in the picture is the size in z. Zoom is half the visible height.
        if (!bounds.IsEmpty)
            camera.Zoom = ViewScale * Math.Max(bounds.Size.Z, bounds.Size.X / camera.Aspect) / 2;
        camera.Transform.Position = (bounds.IsEmpty ? Vector3.Zero : bounds.Centre) + Vector3.UnitY * CameraHeight;
        camera.Transform.LocalEuler = new(90, 0, 0);
        return template;
    }

    /// <summary>
    /// Returns the non-nullable fields and properties that are null, for all components of an instance. Activates hidden
    /// components first, as they can set such members when they are created.
    /// </summary>
    public static List<string> EmptyReferences(this GameDriver game, SceneObject template)
    {
        var components = template.FindAll<Component>(inactiveToo: true);
        foreach (var component in components)
            component.Object.Active = true;
        game.Step();

        return [.. components.SelectMany(component => RequiredFieldsOf(component.GetType())
            .Where(field => field.GetValue(component) == null)
            .Select(field => $"{component.Object.Path}: {component.GetType().Name}.{NameOf(field)} is empty"))];
    }

    static FieldInfo[] RequiredFieldsOf(Type type)
    {
        if (RequiredFields.TryGetValue(type, out var fields))
            return fields;
        var own = type.GetFields(AllOwn)
            .Where(field => !field.FieldType.IsValueType && Nullability.Create(field).ReadState == NullabilityState.NotNull && !FillsItself(field));
        return RequiredFields[type] = [.. own, .. type == typeof(Component) ? [] : RequiredFieldsOf(type.BaseType!)];
    }

    /// <summary>Whether the field belongs to a property whose getter has code of its own, which can set the field.</summary>
    static bool FillsItself(FieldInfo field) =>
        field.DeclaringType!.GetProperty(NameOf(field), AllOwn)?.GetMethod is { } getter
        && field.Name.StartsWith('<') && !getter.IsDefined(typeof(CompilerGeneratedAttribute));

    /// <summary>
    /// Returns the name of a field, or of the property if it is a backing field, which is called &lt;Name&gt;k__BackingField.
    /// </summary>
    static string NameOf(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;
}
