/*
 * Searches the loaded assemblies by reflection and draws the results with the inspector's label
 * and button calls. Inspect runs a small state machine kept in Search: a typed name gives matches,
 * one match becomes the selected type, and the classes assignable to it are then collected. Each
 * step is cached in a field where null means "not computed yet", so repeated calls don't scan
 * again until Clear resets them. InspectDerrived is independent of that state and lists the types
 * for a class known at compile time.
 */
using System.Reflection;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    /// <summary>A developer page that finds a class by its name and lists all classes that can be assigned to it.</summary>
    public static class Reflector
    {
        /// <summary>Parts of the names of assemblies that aren't searched: those of the runtime, the engine and other libraries.</summary>
        private static readonly string[] EXCLUDED_ASSEMBLIES =
            ["System", "mscorlib", "netstandard", "Microsoft", "Anonymously Hosted", "Newtonsoft", "R3,", "Tovlin.Engine", "xunit"];

        /// <summary>
        /// Looked up at each call and not held in a static field, so the search state belongs to
        /// the current World.
        /// </summary>
        private static Search Current => World.Current.Slot<Search>();

        public static void Inspect() => Current.Inspect();

        public static void Clear() => Current.Clear();

        public static void InspectDerrived<T>()
        {
            var names = GetTypesAssignableFrom<T>().Select(type => type.Name).ToList();
            OfferCopy(typeof(T), names);
            foreach (var name in names)
                name.TaviLabel().Write_ForCopy().Nl();
        }

        /// <summary>
        /// The names are joined only on a click, so drawing the button costs no enumeration. Each
        /// name, the last included, is followed by a line break.
        /// </summary>
        private static void OfferCopy(Type type, IEnumerable<string?> names) => F("{0}s To Clipboard", type.Name)
            .TaviLabel().Click(() => tavi.SetCopyPasteBuffer(string.Concat(names.Select(name => name + tavi.EnvironmentNl)))).Nl();

        private sealed class Search
        {
            private readonly PlayerPrefValue.String _reflectCLassName = new("debClNmRefl", "");
            private List<AssemblySetting>? _assemblies;
            private List<Type>? _matches;
            private Type? _selectedType;
            private List<AssignableTypeSetting>? _derrivedFromSelected;
            private bool _foldoutAssemblies;

            /// <summary>
            /// The excluded parts are compared with the full name, case-sensitively and at any
            /// position. The comma in "R3," ties it to the end of the simple name, as in "R3,
            /// Version=…", so "R3.Extra" would still be searched. Setting the field to null
            /// rebuilds the list with all assemblies ticked.
            /// </summary>
            private List<AssemblySetting> Assemblies => _assemblies ??=
            [
                .. from assembly in AppDomain.CurrentDomain.GetAssemblies()
                   where !EXCLUDED_ASSEMBLIES.Any($"{assembly.FullName}".Contains)
                   select new AssemblySetting(assembly),
            ];

            /// <summary>
            /// These three fields depend on each other and must be reset together. The typed name
            /// and the assembly list stay, so the next Inspect searches for the same name again.
            /// </summary>
            public void Clear() => (_matches, _selectedType, _derrivedFromSelected) = (null, null, null);

            public void Inspect()
            {
                if ("Assmeblies".TaviLabel().IsFoldout(ref _foldoutAssemblies).Nl())
                {
                    "Assemblies to search in".TaviLabel().Edit_List(Assemblies).Nl(Clear);
                    "Refresh".TaviLabel().Click(() => _assemblies = null).Nl();
                    return;
                }

                var name = _reflectCLassName.GetValue();
                if ("Class Name".TaviLabel(90).EditDelayed(ref name).Nl(Clear))
                    _reflectCLassName.SetValue(name);
                // A search without hits leaves an empty list, not null, so it isn't repeated at
                // each call.
                if (_matches is null && name != "")
                {
                    // SearchIn isn't consulted here; it only limits the classes collected in
                    // InspectSelected.
                    var types = Assemblies.SelectMany(setting => setting.Types);
                    _matches = [.. types.Where(type => type.Name.Contains(name, StringComparison.Ordinal))];
                    // A single match is selected at once. With several, the user picks one below,
                    // and the choice is shown from the next call on.
                    _selectedType = _matches is [var only] ? only : null;
                }

                if (_selectedType is { } selected)
                    InspectSelected(selected);
                else
                    _matches?.ForEach(type => type.Name.TaviLabel(type.FullName).Click(() => _selectedType = type).Nl());
            }

            private void InspectSelected(Type selected)
            {
                // Without this return, the list below would be filled again for the type just
                // dropped, and then shown for the next one selected.
                if (Icon.Clear.Click().Nl(Clear))
                    return;
                // Takes only classes that can be instantiated in principle: interfaces, structs,
                // abstract and static classes are left out, as is the selected type itself. The
                // selected type may be an interface, in which case its implementers are found.
                _derrivedFromSelected ??=
                [
                    .. from setting in Assemblies
                       where setting.SearchIn
                       from type in setting.Types
                       where type is { IsClass: true, IsAbstract: false } && type != selected && type.IsAssignableTo(selected)
                       select new AssignableTypeSetting(type),
                ];
                if (_derrivedFromSelected.Count == 0)
                {
                    F("No classes are assignable from {0}", selected.Name).TaviLabel().Nl();
                    return;
                }

                F("Assignable From {0}", selected.Name).TaviLabel(tavi.Styles.HeaderText).Nl();
                OfferCopy(selected, _derrivedFromSelected.Select(found => found.GetReadOnlyName()));
                "Assignable Types".TaviLabel().Edit_List(_derrivedFromSelected).Nl();
            }
        }

        private sealed class AssemblySetting(Assembly assembly) : ITAVI_ListInspect
        {
            /// <summary>
            /// A field and not a property, because it is passed by reference to the toggle.
            /// </summary>
            public bool SearchIn = true;

            /// <summary>
            /// The types of the assembly. If some can't be loaded because another library is missing, the others are still returned.
            /// </summary>
            public IEnumerable<Type> Types
            {
                get
                {
                    // The types are read from the assembly at each access, so callers keep their
                    // own results.
                    try
                    {
                        return assembly.GetTypes();
                    }
                    catch (ReflectionTypeLoadException e)
                    {
                        // The array holds null for each type that failed to load; OfType drops
                        // these.
                        return e.Types.OfType<Type>();
                    }
                }
            }

            public void InspectInList(ref int edited, int index)
            {
                tavi.ToggleIcon(ref SearchIn);
                assembly.GetName().Name.TaviLabel().Write_ForCopy();
            }
        }

        private sealed record AssignableTypeSetting(Type Type) : ITAVI_ListInspect, IGotReadOnlyName
        {
            public void InspectInList(ref int edited, int index)
            {
                Type.FullName.TaviLabel().Write_ForCopy();
                tavi.ClickEnter(ref edited, index);
            }

            /// <summary>
            /// The full name keeps apart classes of the same name in different namespaces. Search
            /// copies these names to the clipboard, whereas InspectDerrived copies short ones.
            /// </summary>
            public string? GetReadOnlyName() => Type.FullName;
        }
    }
}
