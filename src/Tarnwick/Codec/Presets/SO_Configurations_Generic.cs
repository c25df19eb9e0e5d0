using Newtonsoft.Json;

namespace Tarnwick.Codec.Presets;

/// <summary>The base for configuration assets that contain presets.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract partial class ConfigurationsSO_Base;

/// <summary>A set of presets of one kind. Its own Cfg text only contains the index of the active preset.</summary>
public partial class SO_Configurations_Generic<T> : ConfigurationsSO_Base, ICfg
    where T : Configuration, new()
{
    [JsonProperty]
    public List<T> configurations = [];

    public T? ActiveConfiguration
    {
        get => configurations.FirstOrDefault()?.ActiveConfiguration as T;
        set
        {
            if (configurations.Count > 0)
                (value ?? configurations[0]).ActiveConfiguration = value;
        }
    }

    /// <summary>The index of the active preset; -1 for none.</summary>
    public int IndexOfActiveConfiguration
    {
        get => ActiveConfiguration is { } active ? configurations.IndexOf(active) : -1;
        set => ActiveConfiguration = TwGeneral.TryGet(configurations, value);
    }

    public virtual CfgEncoder Encode() => ActiveConfiguration is null ? new() : new CfgEncoder().Add("act", IndexOfActiveConfiguration);

    public virtual void DecodeTag(string key, CfgData data)
    {
        if (key == "act")
            IndexOfActiveConfiguration = data.ToInt();
    }
}
