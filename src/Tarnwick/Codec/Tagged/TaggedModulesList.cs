using System.Collections;

namespace Tarnwick.Codec.Tagged;

/// <summary>A list with an object of each tagged subclass of T. Missing ones are created when the list is first used.</summary>
public partial class TaggedModulesList<T> : ICfg, IEnumerable<T?>
    where T : class, IGotClassTag, ICfg
{
    public static readonly TaggedTypes.DerrivedList all = TaggedTypes<T>.DerrivedList!;

    private const string ModulesTag = "pgns";

    protected List<T?> modules = [];

    private bool _initialized;

    public virtual List<T?> Modules
    {
        get
        {
            if (!_initialized)
                Complete();
            return modules;
        }
    }

    /// <summary>Returns the first module whose class is exactly this one.</summary>
    public TModule? GetModule<TModule>()
        where TModule : class, T => (TModule?)Modules.Find(static module => module?.GetType() == typeof(TModule));

    public virtual CfgEncoder Encode() => new CfgEncoder().Add(ModulesTag, Modules, all);

    public virtual void DecodeTag(string key, CfgData data)
    {
        if (key != ModulesTag)
            return;
        data.ToList(out modules, all);
        OnAfterInitialize();
    }

    public virtual IEnumerator<T?> GetEnumerator() => Modules.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Called when the list has been completed, and each time it has been read from a text.</summary>
    protected virtual void OnAfterInitialize()
    {
    }

    private void Complete()
    {
        _initialized = true;
        modules.RemoveAll(static module => module is null);
        if (modules.Count < all.Types.Count)
        {
            foreach (var type in all.Where(type => !TwGeneral.ContainsInstanceOfType(modules, type)))
                modules.Add((T)Activator.CreateInstance(type)!);
        }

        OnAfterInitialize();
    }
}
