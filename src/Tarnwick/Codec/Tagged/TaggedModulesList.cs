using System.Collections;

namespace Tarnwick.Codec.Tagged;

/// <summary>One object of each tagged subclass of T. Those that are lacking are made at the first look, and only then.</summary>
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

    /// <summary>The first module of exactly that class.</summary>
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

    /// <summary>After the list was completed, and after each time it was read from a text.</summary>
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
