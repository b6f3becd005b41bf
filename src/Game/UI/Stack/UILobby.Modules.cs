using GameMessages;

namespace Game;

public partial class UILobby
{
    /// <summary>The modules of the current page and of those below it, the topmost first.</summary>
    public List<OpenModuleType> GetOpenedPages() =>
        [GetOpenModule(CurrentPage()), .. m_StateStack.Where(static state => state.current_page.Alive())
            .Select(static state => GetOpenModule(state.current_page))];

    public static OpenModuleType GetOpenModule(UIPage? page) => ResourcePrefabsManager.Prefab2ModuleType(page?.Owner);
}
