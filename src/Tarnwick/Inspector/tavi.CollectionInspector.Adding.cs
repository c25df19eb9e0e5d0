/*
 * Draws the controls that create list elements and puts the new elements at once into the list.
 * The simple path is one add button, which either creates an element of the list's own type or
 * appends an empty one. When that path returns false, the class choice takes over: it asks for a
 * name where the type takes one, opens a foldout, and offers one row per type. Both paths create
 * through Create, which also scrolls the list to its end. The typed name, the search text and the
 * open foldout are fields, so lists drawn by the same inspector share them.
 */
using System.Collections;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    // Adds elements to lists, with a button for the list's own type or with a choice of its subclasses.
    public sealed partial class CollectionInspector
    {
        /// <summary>
        /// With 5 classes, all are simply listed; from the sixth on, a search field appears above
        /// them.
        /// </summary>
        private const int MaxTypesWithoutSearch = 5;

        /// <summary>
        /// Used by the class choice only. The single add button takes its name from the search text
        /// or from the type.
        /// </summary>
        private string addingNewNameHolder = "Name";
        private string _listTypeSearch = "";

        /// <summary>The list whose choice of classes is open. There is only one at a time.</summary>
        private IList? addingNewOptionsInspected;

        /// <summary>Draws the button for a new element. Returns false if the class must be chosen instead.</summary>
        public StateToken TryShowListAddNewOption<T>(List<T> list, ref T? added, CollectionInspectorMeta? ld = null)
        {
            // True here means that nothing is left to draw, so the caller doesn't go on to the
            // class choice of a list that forbids adding.
            if (!ld.Allows(CollectionInspectParams.showAddButton))
                return StateToken.True;
            // Abstract engine types pass this test and continue below, where they can get an empty
            // element instead of an instance.
            if (typeof(T).IsInterface || (typeof(T).IsAbstract && !TwEngine.IsEngineObject(typeof(T))))
                return StateToken.False;
            if (!TwGeneral.IsNew(typeof(T)))
            {
                // The click result is dropped and added stays untouched, because an empty element
                // is not a created one.
                ListAddEmptyClick(list, ld);
                return StateToken.True;
            }

            if (NamesItsClasses<T>())
                return StateToken.False;
            // The var pattern matches whatever SearchOf returns and only gives it a name. If this
            // list is being searched for "Oak", the new element is named "Oak"; otherwise it is
            // "New " plus the type name.
            var name = SearchOf(ld) is var search && search.FilteredList == list ? search.SearchedText ?? "" : "";
            if (Icon.Add.ClickUnFocus(Msg.AddNewCollectionElement.GetText() + (name.Length > 0 ? TwGeneral.F(" Named {0}", name) : "")))
                added = Create(list, typeof(T), name.Length > 0 ? name : "New " + TypeName<T>());
            // True is returned with or without a click. Only added tells whether an element was
            // created.
            return StateToken.True;
        }

        /// <summary>
        /// Appends default, which is null for classes and a zeroed value for structs. True means
        /// that the button was clicked, unlike in TryShowListAddNewOption.
        /// </summary>
        public StateToken ListAddEmptyClick<T>(IList<T> list, CollectionInspectorMeta? ld = null)
        {
            if (!ld.Allows(CollectionInspectParams.showAddButton) || (!TwEngine.IsEngineObject(typeof(T)) && NamesItsClasses<T>())
                || !Icon.Add.ClickUnFocus(Msg.AddNewCollectionElement))
                return StateToken.False;
            list.Add(default!);
            SkrollToBottom(list);
            return StateToken.True;
        }

        public void ListInstantiateNewName<T>()
        {
            var tip = TwGeneral.F(Msg.NameNewBeforeInstancing_1p.GetText(), TypeName<T>());
            Msg.New.GetText().TaviLabel(tip, 30, Styles.ExitLabel).Write();
            Edit(ref addingNewNameHolder);
        }

        /// <summary>Draws the choice of classes for a new element. Returns false if the list has none.</summary>
        public bool TryShowListCreateNewOptions<T>(List<T> lst, ref T? added, CollectionInspectorMeta? ld)
        {
            if (!ld.Allows(CollectionInspectParams.showAddButton) || reordering == lst)
                return false;
            var tagged = TaggedTypes<T>.DerrivedList;
            IReadOnlyList<Type>? classes = typeof(T).TryGetDerivedClasses();
            if (classes is null && tagged is null)
            {
                // Reflection reports interfaces as abstract too, so they also fall back to the
                // search for assignable types below. A concrete type without listed subclasses has
                // nothing to choose.
                if (!typeof(T).IsAbstract)
                    return false;
                classes = TwGeneral.GetTypesAssignableFrom<T>();
            }

            Nl();
            // A missing name still returns true, since the list does have classes and only the
            // input is incomplete.
            if (TakesName<T>() && !AskForName<T>())
                return true;
            if (addingNewOptionsInspected == lst)
                Line();
            Nl();
            TwGeneral.F("Create new {0}", TypeName<T>()).TaviLabel(Styles.ClickableText).Write();
            if (!AreOptionsOpen(lst))
                return true;
            if (classes is not null)
                OfferClasses(lst, classes, ref added);
            if (tagged is not null)
                OfferTags(lst, tagged, ref added);
            return true;
        }

        /// <summary>Draws a choice of all the given types, including those that are already in the list.</summary>
        public ChangesToken TryShowListCreateNewOptions<T>(
            List<T> lst, ref T? added, TaggedTypes.DerrivedList types, CollectionInspectorMeta? ld)
        {
            if (!ld.Allows(CollectionInspectParams.showAddButton) || reordering == lst)
                return ChangesToken.False;
            Nl();
            if (!TakesName<T>())
                TwGeneral.F("Create new {0}", TypeName<T>()).TaviLabel().Write();
            else if (!AskForName<T>())
                return ChangesToken.False;
            if (!AreOptionsOpen(lst))
                return ChangesToken.False;
            var created = false;
            // Keys, Types and DisplayNames are read with the same index and must stay parallel.
            // The |= operator doesn't short-circuit, so the rows after a clicked one are still
            // drawn.
            for (var i = 0; i < types.Keys.Count; i++)
                created |= OfferType(lst, types.Types[i], types.DisplayNames[i], ref added);
            return new(created);
        }

        private static bool NamesItsClasses<T>() =>
            TwGeneral.TryGetClassAttribute<DerivedListAttribute>(typeof(T)) is not null || typeof(IGotClassTag).IsAssignableFrom(typeof(T));

        private static bool TakesName<T>() => TwEngine.IsEngineObject(typeof(T)) || typeof(IGotName).IsAssignableFrom(typeof(T));

        /// <summary>Draws a field for the name of the new element. Returns false while the name is too short.</summary>
        private bool AskForName<T>()
        {
            ListInstantiateNewName<T>();
            // "A" brings up the hint and hides the class choice; "Ab" is enough.
            if (addingNewNameHolder.Length >= 2)
                return true;
            Icon.Add.GetText("Input a name for a new element", 40).Nl();
            return false;
        }

        private bool AreOptionsOpen(IList list)
        {
            var wasOpen = addingNewOptionsInspected == list;
            var isOpen = wasOpen;
            Icon.Add.IsFoldout("Instantiate Class Options", ref isOpen).Nl();
            // The field is written only when the foldout was toggled. If list B is open and list A
            // is drawn closed, A leaves the field alone; opening A replaces B and so closes it.
            if (isOpen != wasOpen)
                addingNewOptionsInspected = isOpen ? list : null;
            return isOpen;
        }

        private void OfferClasses<T>(List<T> list, IReadOnlyList<Type> classes, ref T? added)
        {
            var isSearched = classes.Count > MaxTypesWithoutSearch;
            if (isSearched)
                "Search".TaviLabel(null, 60, Styles.FoldedOutLabel).Edit(ref _listTypeSearch).Nl();
            foreach (var type in classes)
            {
                // The comparison is case-sensitive. Short lists skip it, so text left over from a
                // longer list can't hide their classes.
                if (TwGeneral.ToTaviStringType(type) is var name && (!isSearched || name.Contains(_listTypeSearch)))
                    OfferType(list, type, name, ref added);
            }
        }

        private void OfferTags<T>(List<T> list, TaggedTypes.DerrivedList tagged, ref T? added)
        {
            // ToList settles which types may be added before the first row is drawn. Evaluated
            // lazily, CanAdd would see an element added by a click in this same loop, and later
            // rows could vanish halfway through the pass.
            var offered = Enumerable.Range(0, tagged.Keys.Count).Where(i => tagged.CanAdd(i, list)).ToList();
            foreach (var i in offered)
                OfferType(list, tagged.Types[i], tagged.DisplayNames[i], ref added);
            if (offered.Count > 0)
                return;
            // Reached when no row was offered: either types exist but CanAdd refused them all, or
            // there are none.
            var reason = tagged.Keys.Count > 0
                ? "Existing types are restricted to one instance per list"
                : TwGeneral.F("There no types derrived from {0}", typeof(T).FullName);
            reason.TaviLabel().WriteHint();
        }

        private bool OfferType<T>(List<T> list, Type type, string caption, ref T? added)
        {
            caption.TaviLabel().Write();
            if (!Icon.Create.ClickUnFocus().Nl())
                return false;
            added = Create(list, type, addingNewNameHolder);
            return true;
        }

        private T Create<T>(List<T> list, Type type, string name)
        {
            // CreateInstance needs a public parameterless constructor and throws without one. The
            // type must also be assignable to T, or the cast fails.
            var element = TwGeneral.AddWithUniqueNameAndIndex(list, (T)Activator.CreateInstance(type)!, name);
            // The next drawing of this list closes its search and shows the last page.
            SkrollToBottom(list);
            return element;
        }
    }
}
