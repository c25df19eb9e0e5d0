/*
 * Offers copy, cut, paste and move for the marked elements of a list, and separately copies single
 * elements by type. OfferCopying runs the first part: marking and copying fills the buffer with a
 * list and its indexes, and from then on the buttons for clearing, pasting or moving are drawn
 * instead. A move empties the buffer once all elements are accepted, while a paste leaves it
 * filled for further pastes. CopyPaste works independently of this and keeps one JSON text per
 * type in the shared state.
 */
using System.Collections;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    // Copies selected elements from one list to another. Only the list and the indexes are stored; the elements are read when they are
    // pasted.
    public sealed partial class CollectionInspector
    {
        /// <summary>
        /// Null means that nothing is copied, and this alone decides whether copy and cut or the
        /// later steps are offered.
        /// </summary>
        private IList? listCopyBuffer;
        /// <summary>
        /// Indexes into listCopyBuffer in ascending order. TryMoveCopiedElement relies on that
        /// order when it removes elements.
        /// </summary>
        private List<int> _copiedElements = [];
        private bool cutPaste;

        /// <summary>
        /// Moves the cut elements to a list, starting with the last one. Elements that the list doesn't accept stay where they are.
        /// </summary>
        public void TryMoveCopiedElement<T>(List<T> list, bool isAllowDuplicants)
        {
            List<int> refused = [];
            // Going from the last index down keeps the remaining ones valid, since RemoveAt shifts
            // only the elements behind it.
            foreach (var index in Enumerable.Reverse(_copiedElements))
            {
                if (!TwGeneral.CanAdd(list, TryGetObj(listCopyBuffer, index), out var element, onlyIfNew: !isAllowDuplicants))
                {
                    refused.Insert(0, index);
                    continue;
                }

                list.Add(element!);
                listCopyBuffer!.RemoveAt(index);
                // The refused indexes are all higher than the one just removed, so each drops by
                // one. With 1, 3 and 5 cut and only 5 refused, the list holds 5, then 4 after
                // removing 3, then 3 after removing 1.
                refused = refused.ConvertAll(later => later - 1);
            }

            // The corrected indexes stay in the buffer with their list, so the refused elements
            // can be moved to another list later.
            _copiedElements = refused;
            if (refused.Count == 0)
                listCopyBuffer = null;
            else
                Log.Error("Couldn't add some of the elements");
        }

        private static object DeepCopy(object element)
        {
            // Types with their own encoding are copied through Encode and Decode and need a
            // parameterless constructor. The others go through JSON with their runtime type, so an
            // element of a subclass keeps its class.
            if (element is not ICfgCustom encodable)
                return ElementJson.Read(ElementJson.Write(element), element.GetType())!;
            var copy = (ICfgCustom)Activator.CreateInstance(element.GetType())!;
            copy.Decode(encodable.Encode().CfgData);
            return copy;
        }

        /// <summary>
        /// One state is drawn per pass: copy and cut, or the close button followed by paste or
        /// move. After a cut, the source list itself gets only the close button.
        /// </summary>
        private void OfferCopying<T>(List<T> list, List<int> marked, bool duplicatesAllowed)
        {
            if (listCopyBuffer is not { } source)
            {
                if (marked.Count > 0)
                    OfferCopyAndCut(list, marked);
            }
            else if (Exits(Icon.Close.ClickUnFocus("Clean buffer")))
            {
                listCopyBuffer = null;
            }
            else if (!cutPaste)
            {
                OfferPaste(list, source, duplicatesAllowed);
            }
            else if (source != list)
            {
                var tip = TwEngine.IsEngineObject(typeof(T)) ? "Try Move References Of {0}" : "Try Move {0}";
                if (Icon.Move.ClickUnFocus(TwGeneral.F(tip, GetNameForInspector(source))))
                    TryMoveCopiedElement(list, duplicatesAllowed);
            }
        }

        private void OfferCopyAndCut(IList list, List<int> marked)
        {
            var copies = Icon.Copy.ClickUnFocus("Copy selected elements").IgnoreChanges(LatestInteractionEvent.Click);
            var cuts = Icon.Cut.ClickUnFocus("Cut selected elements").IgnoreChanges(LatestInteractionEvent.Click);
            // The marked list can be stored as it is, because Marked builds a new one on each
            // call; later selections don't alter it. The flag cuts decides between moving and
            // pasting.
            if (copies | cuts)
                (listCopyBuffer, _copiedElements, cutPaste) = (list, marked, cuts);
        }

        private void OfferPaste<T>(List<T> list, IList source, bool duplicatesAllowed)
        {
            // Engine objects are pasted as references to the same object, other elements as deep
            // copies.
            var (isSource, sharesObjects) = (source == list, TwEngine.IsEngineObject(typeof(T)));
            if (isSource)
                "DUPLICATE:".TaviLabel("Selected elements are from this list", 60).Write();
            var tip = (sharesObjects, isSource) switch
            {
                (true, true) => Msg.TryDuplicateSelected.GetText(),
                (true, false) => TwGeneral.F("{0} Of {1} to here", Msg.TryDuplicateSelected.GetText(), GetNameForInspector(source)),
                (false, true) => "Try to duplicate selected references",
                (false, false) => TwGeneral.F("Try Add Deep Copy {0}", GetNameForInspector(source)),
            };
            if (!Icon.Paste.ClickUnFocus(tip))
                return;
            // ConvertAll reads all elements before the first is added, so pasting into the source
            // list can't affect what is read.
            foreach (var element in _copiedElements.ConvertAll(index => TryGetObj(source, index)))
            {
                // The source may be a list of another type. For deep copies, the type test skips
                // nulls and elements that don't fit.
                if (sharesObjects)
                    TwGeneral.TryAdd(list, element, onlyIfNew: !duplicatesAllowed);
                else if (element is T)
                    TwGeneral.TryAdd(list, DeepCopy(element));
            }
        }
    }

    /// <summary>Copies the fields of one element to another of the same type. Each type has its own buffer.</summary>
    public static class CopyPaste
    {
        private static Dictionary<Type, Buffer> _copyPasteBuffs => Own.copyPasteBuffs;

        public static Buffer GetOrCreate(Type type) =>
            _copyPasteBuffs.TryGetValue(type, out var buffer) ? buffer : _copyPasteBuffs[type] = new();

        /// <summary>Draws a line below a list that shows what was copied.</summary>
        public static bool InspectOptions<T>(CollectionInspectorMeta? meta = null)
        {
            if (!meta.Allows(CollectionInspectParams.showCopyPasteOptions) || !_copyPasteBuffs.TryGetValue(typeof(T), out var buffer))
                return false;
            Nl();
            TwGeneral.F("Copy Paste: {0}", buffer.CopyPasteJsonSourceName).TaviLabel().Write();
            // Removing the entry also takes away the paste button in InspectOptionsFor, until an
            // element of this type is copied again.
            if (Icon.Clear.Click().Nl())
                _copyPasteBuffs.Remove(typeof(T));
            return false;
        }

        /// <summary>Draws the buttons to copy and paste an element. For classes, this requires the serializable attribute.</summary>
        public static ChangesToken InspectOptionsFor<T>(ref T el)
        {
            var changes = ChangeTrackStart();
            // The attribute must be on T itself; having it on a base class is not enough.
            if (!typeof(T).IsValueType && !typeof(T).IsDefined(typeof(SerializableAttribute), inherit: false))
                return changes;
            // A buffer made by GetOrCreate starts without text, so the length is tested before
            // pasting is offered.
            if (_copyPasteBuffs.TryGetValue(typeof(T), out var held) && held.CopyPasteJson.Length > 0
                && Icon.Paste.Click("Paste " + held.CopyPasteJsonSourceName))
                ElementJson.Overwrite(held.CopyPasteJson, ref el);
            if (Icon.Copy.Click().IgnoreChanges(LatestInteractionEvent.Click))
            {
                // The key is the declared type T, not the runtime type of the element. A second
                // copy overwrites the first.
                var buffer = GetOrCreate(typeof(T));
                (buffer.CopyPasteJson, buffer.CopyPasteJsonSourceName) = (ElementJson.Write(el), GetNameForInspector(el));
            }

            return changes;
        }

        /// <summary>
        /// Holds a snapshot: later edits to the copied element change neither the text nor the
        /// name.
        /// </summary>
        public sealed class Buffer
        {
            public string CopyPasteJson = "";
            public string CopyPasteJsonSourceName = "";
        }
    }

    internal sealed partial class State
    {
        public readonly Dictionary<Type, CopyPaste.Buffer> copyPasteBuffs = [];
    }
}
