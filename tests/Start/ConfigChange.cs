using System.Diagnostics.CodeAnalysis;
using Kesh.Configs;
using Newtonsoft.Json;

namespace Start;

/// <summary>Sets numbers that a test counts with, so that it doesn't depend on the game's balance.</summary>
public static class ConfigChange
{
    /// <summary>Changes the given members of a configuration. All others keep their values.</summary>
    public static void Change(this IRemoteConfig config, [StringSyntax(StringSyntaxAttribute.Json)] string members) =>
        JsonConvert.PopulateObject(members, config.Data, config.JsonSettings);
}
