/*
 * Maps names to numbers and stores values under those numbers, so that later lookups need no
 * string. A caller gets a number from `IdOf` once and passes it to the setters and getters of a
 * sheet. The setters go through `Keep`, which ignores equal values and otherwise may call
 * `Changed` to request a new frame. Each kind of value has its own dictionary, so a number set as
 * an int still reads as 0 through `GetFloat`; only colours and vectors share one.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Threading;

namespace Tovlin.Engine.Drawing;

/// <summary>Gives each name of a shader value a number, which stays the same while the program runs.</summary>
public static class ValueNames
{
    private static readonly ConcurrentDictionary<string, int> Ids = new();
    private static int last;

    /// <summary>
    /// Numbers start at 1. When threads add the same name at once, the factory may run twice and a
    /// number is skipped, but all callers get the one that was stored.
    /// </summary>
    public static int IdOf(string name) => Ids.GetOrAdd(name, _ => Interlocked.Increment(ref last));

    /// <summary>
    /// Searches all pairs, so it takes longer the more names there are. An unknown number finds the
    /// default pair, whose key is null, and gives an empty string.
    /// </summary>
    public static string NameOf(int id) => Ids.FirstOrDefault(pair => pair.Value == id).Key ?? "";
}

/// <summary>Named values and keywords that effects read. A value that was never set is 0, transparent or null.</summary>
public class ValueSheet
{
    private readonly Dictionary<int, float> floats = [];
    private readonly Dictionary<int, int> ints = [];
    private readonly Dictionary<int, Vector4> vectors = [];
    private readonly Dictionary<int, Matrix4x4> matrices = [];
    private readonly Dictionary<int, Texture?> textures = [];
    private readonly Dictionary<int, Vector4[]> lists = [];
    private readonly HashSet<string> keywords = [];

    /// <summary>The keywords that are switched on.</summary>
    public IReadOnlyCollection<string> Keywords => keywords;

    public bool Has(int id) =>
        floats.ContainsKey(id) || ints.ContainsKey(id) || vectors.ContainsKey(id) || matrices.ContainsKey(id)
        || textures.ContainsKey(id) || lists.ContainsKey(id);

    public void Set(int id, float value) => Keep(floats, id, value);

    public void Set(int id, int value) => Keep(ints, id, value);

    public void Set(int id, Vector4 value) => Keep(vectors, id, value);

    public void Set(int id, Color value) => Keep(vectors, id, value.AsVector);

    public void Set(int id, Matrix4x4 value) => Keep(matrices, id, value);

    public void Set(int id, Texture? value) => Keep(textures, id, value);

    public void Set(int id, Vector4[] value) => Keep(lists, id, value);

    public float GetFloat(int id) => floats.GetValueOrDefault(id);

    public int GetInt(int id) => ints.GetValueOrDefault(id);

    public Vector4 GetVector(int id) => vectors.GetValueOrDefault(id);

    public Color GetColor(int id) => Color.FromVector(GetVector(id));

    /// <summary>
    /// A matrix that was never set is all zeros, not the identity.
    /// </summary>
    public Matrix4x4 GetMatrix(int id) => matrices.GetValueOrDefault(id);

    public Texture? GetTexture(int id) => textures.GetValueOrDefault(id);

    public Vector4[] GetVectors(int id) => lists.GetValueOrDefault(id) ?? [];

    public bool HasKeyword(string keyword) => keywords.Contains(keyword);

    public void SetKeyword(string keyword, bool on)
    {
        // `Add` and `Remove` return true only if the set changed, so repeating a setting requests
        // no frame.
        if (on ? keywords.Add(keyword) : keywords.Remove(keyword))
            Changed();
    }

    /// <summary>Copies all values and keywords of another sheet.</summary>
    public void CopyFrom(ValueSheet other)
    {
        // Merges: values and keywords that only this sheet has remain. Arrays are shared with the
        // other sheet, not duplicated.
        Copy(other.floats, floats);
        Copy(other.ints, ints);
        Copy(other.vectors, vectors);
        Copy(other.matrices, matrices);
        Copy(other.textures, textures);
        Copy(other.lists, lists);
        keywords.UnionWith(other.keywords);
        Changed();

        static void Copy<T>(Dictionary<int, T> from, Dictionary<int, T> to)
        {
            foreach (var (id, value) in from)
                to[id] = value;
        }
    }

    public void Clear()
    {
        foreach (var values in (System.Collections.IDictionary[])[floats, ints, vectors, matrices, textures, lists])
            values.Clear();
        keywords.Clear();
        Changed();
    }

    protected virtual void Changed()
    {
        // Without a running world there is nothing to redraw, and sheets can still be filled.
        if (World.IsRunning)
            World.Current.RequestDraw();
    }

    /// <summary>
    /// Overrides can return false for numbers whose changes need no new frame; `Keep` stores the
    /// value anyway.
    /// </summary>
    private protected virtual bool IsSeen(int id) => true;

    private void Keep<T>(Dictionary<int, T> values, int id, T value)
    {
        // Setting 0 for the first time still stores it, so `Has` becomes true. Arrays are equal
        // only if they are the same object.
        if (values.TryGetValue(id, out var old) && EqualityComparer<T>.Default.Equals(old, value))
            return;
        values[id] = value;
        // A new texture counts as a change whatever `IsSeen` says.
        if (typeof(T) == typeof(Texture) || IsSeen(id))
            Changed();
    }
}
