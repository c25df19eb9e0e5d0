/*
 * Draws the registered services of the current world as a developer page, and warns where a needed
 * one is missing. Each draw copies the registry, then shows either the list or the one opened
 * service, and below it the progress of services that are loading. The open service is remembered
 * as an index into that copy, with -1 for the list, so it depends on the order of the registry.
 * Index and category are stored as preferences, while the search text lives only in the page
 * object.
 */
namespace Tarnwick.Foundation;

public static partial class Singleton
{
    public static partial class Collector
    {
        public static void Inspect() => World.Current.Slot<Page>().Draw(Current.Services);

        /// <summary>Shows a warning on a developer page if a service is missing. Returns whether it is.</summary>
        public static bool InspectionWarningIfMissing<T>()
            where T : class
        {
            if (Singleton.Get<T>().Exists())
                return false;
            TwGeneral.F("Service {0} is needed", TwGeneral.ToTaviStringType(typeof(T))).TaviLabel().WriteWarning();
            return true;
        }

        private sealed class Page
        {
            private readonly PlayerPrefValue.Int _prsstInspectedIndex = new("tw_SrvInsp", -1);
            private readonly PlayerPrefValue.String _prsstInspectedCategory = new("tw_SrvCat", "");
            /// <summary>
            /// Held while the page is drawn. A service page that draws this list again gets a short
            /// message instead of endless nesting.
            /// </summary>
            private readonly LoopLock _serviceLoop = new();
            private string _searchText = "";

            private string Category => _prsstInspectedCategory.GetValue();

            public void Draw(Dictionary<Type, object> registered)
            {
                if (!_serviceLoop.Unlocked)
                {
                    "Recursion detected.".TaviLabel().Nl();
                    return;
                }

                using var locked = _serviceLoop.Lock();

                // The loops use a copy, since a page may register or remove services.
                var services = registered.ToList();
                var open = _prsstInspectedIndex.GetValue();
                if (Category != "" && ClickExit(Category))
                    _prsstInspectedCategory.SetValue("");
                // An index past the end gives a null service. DrawOpen still offers the exit for
                // it, so a stored index that no longer fits can be left.
                if (open == -1)
                    DrawList(services, ref open);
                else
                    DrawOpen(services.ElementAtOrDefault(open).Value, ref open);
                foreach (var (key, service) in services)
                    DrawProgress(key, service);
                if (open != _prsstInspectedIndex.GetValue())
                    _prsstInspectedIndex.SetValue(open);
            }

            /// <summary>
            /// The single | draws the label even when the icon was clicked; with || it would be
            /// missing in that draw.
            /// </summary>
            private static bool ClickExit(string name) => (Icon.Exit.Click() | name.TaviLabel().ClickLabel()).Nl();

            private static void DrawOpen(object? service, ref int open)
            {
                if (ClickExit(tavi.GetNameForInspector(service)))
                    open = -1;
                else if (service is null)
                    "NULL".TaviLabel().Nl();
                else
                    tavi.Try_Nested_Inspect(service);
            }

            private static void DrawRow(object service, int index, ref int open)
            {
                if (service is ITAVI_ListInspect row)
                    row.InspectInList(ref open, index);
                else if (tavi.GetNameForInspector(service).TaviLabel().ClickLabel() | Icon.Enter.Click())
                    open = index;
                if (service is Component and not ITAVI_ListInspect)
                    tavi.ClickHighlight(service);
                tavi.Nl();
            }

            private static void DrawProgress(Type key, object service)
            {
                // Used if a loader reports that it is loading but sets neither value: 0.5 is shown
                // as 50%.
                var (state, progress) = ("", 0.5f);
                try
                {
                    if (service is ILoadingProgressForInspector loader && loader.IsLoading(ref state, ref progress))
                        TwGeneral.F("{0} {1}%  ({2})", key, (int)(progress * 100), state).TaviLabel().DrawProgressBar(progress).Nl();
                }
                catch (Exception e)
                {
                    Log.Exception(e, $"asking {key.Name} whether it is loading");
                    e.Message.TaviLabel().WriteWarning();
                }
            }

            private void DrawList(List<KeyValuePair<Type, object>> services, ref int open)
            {
                if (Category == "")
                {
                    "Search".TaviLabel(50).Edit(ref _searchText);
                    Icon.Clear.Click().Nl(() => _searchText = "");
                }

                // A search is possible only at the top level, and then covers the services of all
                // categories.
                var isSearching = Category == "" && _searchText != "";
                // Holds category names and service classes, or the services themselves during a
                // search. A service registered under its class and an interface thus gets one row,
                // not two.
                HashSet<object> shown = [];
                foreach (var (index, (key, service)) in services.Index())
                {
                    var category = (service as ITwSingleton)?.InspectedCategory ?? Categories.DEFAULT;
                    if (isSearching ? !tavi.Try_SearchMatch_Obj(service, _searchText) : category != Category)
                    {
                        // Without a search, services of other categories get no row. At the top
                        // level, their category gets a button instead, once: three services in
                        // "Pools" give one button.
                        if (!isSearching && Category == "" && shown.Add(category) && category.TaviLabel().Click().Nl())
                            _prsstInspectedCategory.SetValue(category);
                    }
                    else if (!service.Exists())
                    {
                        TwGeneral.F("Service {0} destroyed", key).TaviLabel().WriteWarning();
                    }
                    else if (shown.Add(isSearching ? service : service.GetType()))
                    {
                        // The index counts skipped services too, since Draw uses it to find the
                        // service in the full list.
                        DrawRow(service, index, ref open);
                    }
                }
            }
        }
    }
}
