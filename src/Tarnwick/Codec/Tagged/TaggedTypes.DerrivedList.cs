/*
 * Finds the tagged subclasses of a base class once, on first use, and offers them by tag, position
 * and display name. Reads go through Built, which filters the candidates with TryList under the
 * lock that TaggedTypes also uses. The types, keys, display names and duplicate flags share their
 * positions, so an index into one fits the others.
 */
using System.Collections;

namespace Tarnwick.Codec.Tagged;

public static partial class TaggedTypes
{
    /// <summary>The tagged subclasses of a base class, in the order of their declaration. They are searched for on first use.</summary>
    public sealed partial class DerrivedList : IEnumerable<Type>
    {
        private readonly List<string> _keys = [];
        private readonly List<string> _displayNames = [];
        private readonly Dictionary<string, Type> _dictionary = [];
        private readonly CountlessBool _disallowMultiplePerList = new();
        private List<Type>? _types;
        private bool _isBuilt;

        /// <summary>
        /// Registering replaces a list already kept for this class and raises Version, so
        /// TaggedTypes&lt;T&gt; looks its list up again.
        /// </summary>
        public DerrivedList(Type type)
        {
            CoreType = type;
            RegisterType(this, type);
        }

        public Type CoreType { get; }

        public IReadOnlyDictionary<string, Type> TaggedTypes => Built()._dictionary;

        public List<string> Keys => Built()._keys;

        public List<string> DisplayNames => Built()._displayNames;

        /// <summary>The subclasses. If set before the first use, only these classes are considered instead of all subclasses.</summary>
        public List<Type> Types
        {
            get => Built()._types!;
            set => _types = _isBuilt ? throw new InvalidOperationException($"the subclasses of {CoreType.Name} are settled") : value;
        }

        public string? GetTag(Type type) => TwGeneral.TryGet(Keys, Types.IndexOf(type));

        public bool CanAdd(int typeIndex, IList toList) =>
            !Built()._disallowMultiplePerList[typeIndex] || !TwGeneral.ContainsInstanceOfType(toList.Cast<object?>(), Types[typeIndex]);

        public IEnumerator<Type> GetEnumerator() => Types.GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        private DerrivedList Built()
        {
            lock (Guard)
            {
                if (_isBuilt)
                    return this;
                // Set before the search, so that a nested call on the same thread, which the lock
                // lets through, doesn't start building again.
                _isBuilt = true;
                _types = (_types ?? TwGeneral.FindAllChildTypes(CoreType)).FindAll(TryList);
                return this;
            }
        }

        private bool TryList(Type candidate)
        {
            if (TwGeneral.TryGetClassAttribute<Tag>(candidate) is not { } mark)
                return false;
            // The first candidate with a tag keeps it. A later one is left out of the types too,
            // so the positions still match.
            if (!_dictionary.TryAdd(mark.tag, candidate))
            {
                Log.Error(TwGeneral.F(
                    "Class {0} and class {1} both share the same tag {2}", mark.displayName, _dictionary[mark.tag].FullName, mark.tag));
                return false;
            }

            // The count of keys is the position this class will get, so the flag must be stored
            // before the key is added. The third accepted class gets 2.
            _disallowMultiplePerList[_keys.Count] = !mark.allowDuplicates;
            _displayNames.Add(mark.displayName);
            _keys.Add(mark.tag);
            return true;
        }
    }
}
