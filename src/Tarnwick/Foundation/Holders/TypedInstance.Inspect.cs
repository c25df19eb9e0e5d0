/*
 * Draws the developer's view of objects whose class is picked by name. JsonSerializable shows
 * either its decoded object or, in debug mode, also the raw JSON, and a new class is filled from
 * the data of the old one. Simple keeps no data, so picking a class there starts with a fresh
 * object.
 */
namespace Tarnwick.Foundation.Holders;

public static partial class TypedInstance
{
    public abstract partial class JsonSerializable<T> : ITAVI, ITAVI_ListInspect
    {
        private bool _debugJson;

        public void Inspect()
        {
            tavi.Toggle(ref _debugJson, Icon.Debug, Icon.Debug);
            if (_debugJson)
                InspectJson();
            tavi.Nl();
            if (TryGetDecoded(out var decoded))
                tavi.Try_Nested_Inspect(decoded);
            else
                "Couldn't load".TaviLabel().WriteWarning();
        }

        public void InspectInList(ref int edited, int index)
        {
            if (Decoded is ITAVI_ListInspect row)
            {
                row.InspectInList(ref edited, index);
                return;
            }

            if (Decoded is { } decoded)
            {
                if (tavi.GetNameForInspector(decoded).TaviLabel().ClickLabel())
                    edited = index;
            }
            else if (InstanceType is null)
            {
                SelectType(Type.TaviLabel(90));
            }
            else
            {
                // The class is known but no object could be created from it. Reading Decoded
                // doesn't try again by itself, because FromJson has already set _isDecoded, so
                // this button repeats the attempt.
                Icon.Load.Click().OnChanged(FromJson);
                Type.TaviLabel().Write();
            }

            tavi.ClickEnter(ref edited, index);
        }

        private void InspectJson()
        {
            if (Icon.Save.Click())
            {
                ToJson();
                // Makes the next read of Decoded build a new object from Data, so the inspector
                // shows what the JSON really holds.
                _isDecoded = false;
            }

            SelectType("Type".TaviLabel(40));
            tavi.Nl();
            tavi.Through(Data, text => Data = text, (ref text) => "Json Data".TaviLabel().EditBig(ref text)).Nl(FromJson);
        }

        /// <summary>Lets the developer choose the class. Values with the same names in both classes are kept.</summary>
        private void SelectType(TextLabel label)
        {
            List<Type> types = [.. PossibleTypes];
            var index = InstanceType is { } type ? types.IndexOf(type) : -1;
            if (!label.Select(ref index, [.. types.Select(possible => possible.Name)]))
                return;
            // Must come before the class changes: ToJson saves the old object's fields to Data,
            // but also sets Type to the old class, and it does nothing once _isDecoded is false.
            ToJson();
            (InstanceType, _isDecoded) = (types[index], false);
            FromJson();
        }
    }

    public partial class Simple<T> : ITAVI, ITAVI_ListInspect
    {
        /// <summary>
        /// Lets the developer choose among all classes that can be assigned to T, and creates an object of the new class.
        /// </summary>
        public ChangesToken SelectType(ref string typeName)
        {
            var names = TwGeneral.GetTypesAssignableFrom<T>().Select(type => type.Name).ToList();
            var index = names.IndexOf(typeName);
            var picked = tavi.Select(ref index, [.. names]);
            if (picked)
            {
                // Without this, GetInstance would keep returning null after an earlier name that
                // matched no class.
                Clear();
                GetInstance(typeName = names[index]);
            }

            return picked;
        }

        public virtual void Inspect() => (_instance as ITAVI)?.Nested_Inspect();

        public virtual void InspectInList(ref int edited, int index)
        {
            if (_instance is ITAVI_ListInspect row)
            {
                row.InspectInList(ref edited, index);
                return;
            }

            (_instance is null ? "NULL" : tavi.GetNameForInspector(_instance)).TaviLabel().Write();
            tavi.ClickEnter(ref edited, index);
        }
    }
}
