using GameMessages;

namespace Game;

/// <summary>
/// The router: opens any module by its type, so that nobody else needs to know whether it is a page or a popup. What is to follow its closing
/// also follows when it can't be opened.
/// </summary>
public partial class JumpModuleManager : Component
{
    /// <summary>What was asked for, kept while the module loads.</summary>
    sealed record Jump(OpenModuleType Type, VoidCallback? OnClose = null, VoidCallback? OnShow = null, int SubModule = 0, string StrParam = "", DropItem? Item = null);

    public static JumpModuleManager? Inst { get => field.IfAlive(); private set; }

    /// <summary>What the player wants to have, while the module that is to bring it is being opened.</summary>
    public DropItem? Wanted { get; private set; }

    /// <summary>For a module that greets the player unasked: null while it has no screen of its own, which is nothing to greet with.</summary>
    public static JumpModuleManager? ToGreetWith(OpenModuleType type) => ResourcePrefabsManager.IsBuilt(type) ? Inst : null;

    /// <summary>A page of the lobby would take the player out of a match, or away from a waiting team.</summary>
    public static bool CanGoFromLobby => !GameRuntimeMP.InGame && GameTeamNetManager.Inst is not { IsConnected: true };

    protected override void OnCreated() => Inst = this;

    /// <summary>For doors that also stand over a match or a team's room, such as those in the chat: there they only say that the lobby comes first.</summary>
    public static void GoFromLobby(VoidCallback go)
    {
        if (CanGoFromLobby) go();
        else UILobby.Current?.ShowTips(Localization.TipsFromLobbyOnly);
    }

    /// <summary>
    /// Opens a module now. <paramref name="subModule"/> is its tab, event or variant; <paramref name="item"/> is what the player wants to have, on which
    /// the module opens.
    /// </summary>
    public void JumpModule(OpenModuleType type, VoidCallback? onClose = null, VoidCallback? onShow = null, int subModule = 0, string strParam = "",
        DropItem? item = null) => Run(new Jump(type, onClose, onShow, subModule, strParam, item), loaded: false);

    void Run(Jump jump, bool loaded)
    {
        Debugger.Log($"JumpModule:ShowLoadModuleWait:{jump.Type}");
        ShowLoadModuleWait();
        switch (jump.Type)
        {
            case OpenModuleType.MessRooms:
                jump = jump with { Type = OpenModuleType.MessLobby };
                break;
            case OpenModuleType.Evolution when jump.Item is { } look && AwardLook.Of(look) is { Skin: var skin } && !LocalPlayerDatabase.IsSkinOwned(skin):
                // What evolves is to be had first.
                UILobby.Current?.ShowTips(Localization.SkinIsNotOwn);
                OpenWardrobe(GarderobeTabIndex.Skin, look);
                return;
            case OpenModuleType.Evolution:
                OpenWardrobe(GarderobeTabIndex.Evolution, jump.Item);
                return;
            case OpenModuleType.Ornament:
                OpenWardrobe(GarderobeTabIndex.Ornament, jump.Item);
                return;
            case OpenModuleType.Cloth:
                OpenWardrobe(GarderobeTabIndex.Cloth, jump.Item);
                ClothUI.m_TryJumpIndex = jump.SubModule;
                return;
            case OpenModuleType.PortraitFrame:
                HeadPortraiPanel.m_TryJumpIndex = Math.Max(jump.SubModule, HeadPortraiPanel.HeadBoxTab);
                break;
        }
        ResourcePrefabInfo? row = LocalResources.GetResourcePrefabInfo(jump.Type);
        // Some events are pages of one popup.
        OpenModuleType shown = row is { IsActivityLobbyChild: true } ? OpenModuleType.ActivityLobby : jump.Type;
        if (!loaded && row is { Synchronizationl: false } && !ResourcePrefabsManager.IsPreload(shown))
        {
            Debugger.Log($"JumpModule:PreLoadAsync:{jump.Type}");
            ResourcePrefabsManager.PreLoadAsync(shown, () => Run(jump, loaded: true), () =>
            {
                UILobby.Current?.ShowTips(Localization.VoiceLoadError);
                Abandon(jump);
            });
            return;
        }
        DynamicPrefab? template = ResourcePrefabsManager.GetOrLoadPrefab(shown);
        if (template?.As<UIPageToolkit>() is { } packaged && !ToolkitPackageManager.Inst.IsReady(packaged))
        {
            ToolkitPackageManager.Inst.LoadPackage(packaged, () => Run(jump, loaded: true), () => Abandon(jump));
            return;
        }
        bool opens = template?.gameObject != null;
        if (opens)
        {
            Wanted = jump.Item;
            Show(template, jump.OnClose, jump.SubModule);
            Wanted = null;
            SetUp(jump, shown);
            // A mode leaves no rewards behind.
            bool isMode = GameMode.All.Exists(mode => mode.Module == shown);
            // The anniversary opens pages of other events too. Each closes with what it was opened for.
            Func<bool> isOn = LocalDataCenter.HasMoreToOffer(shown) ? () => LocalDataCenter.HasMoreToOffer(shown)
                : () => LocalPlayerDatabase.IsDuringActivity(AniversaryData.Inst.KnownTime(shown));
            if (isOn()) CloseOnceOver(() => !isOn(), isMode ? Localization.ActivityTooLate : Localization.EventIsOver);
        }
        else if (jump.Type > OpenModuleType.Url) Debugger.LogWarning($"Cannot find {jump.Type}");
        Debugger.Log($"JumpModule:HideLoadModuleWait:{jump.Type}");
        HideLoadModuleWait();
        (opens ? jump.OnShow : jump.OnClose)?.Invoke();
    }

    static void Abandon(Jump jump)
    {
        HideLoadModuleWait();
        jump.OnClose?.Invoke();
    }

    /// <summary>From a window over the wardrobe it leads back to it: the windows close.</summary>
    void OpenWardrobe(GarderobeTabIndex tab, DropItem? item)
    {
        while (UILobby.Current is { } lobby && lobby.CurrentPopup() != null && lobby.CurrentPage()?.Owner.Get<GarderobeUI>() != null) lobby.GoBack();
        GarderobeUI.JumpToPage(tab, 0, item);
        Run(new Jump(OpenModuleType.Garderobe), loaded: false);
    }

    /// <summary>An event that ends under the player's eyes takes its screen with it; not before what lies above is closed, such as its last reward.</summary>
    public static void CloseOnceOver(Func<bool> isOver, string tip)
    {
        if (UILobby.Current?.Top is not { } screen) return;
        screen.Opening.Every(1, 1, () =>
        {
            if (OverDayChecker.IsDayChanging || !isOver() || UILobby.Current?.Top != screen) return;
            UILobby.Current.ShowTips(tip);
            screen.GoBack();
        });
    }

    /// <summary>Some modules are told what to show once they are open.</summary>
    static void SetUp(Jump jump, OpenModuleType shown)
    {
        SceneObject? page = UILobby.Current?.CurrentPage()?.Owner;
        if (shown == OpenModuleType.ActivityLobby && shown != jump.Type)
            UILobby.Current?.CurrentPopup()?.Owner.Get<ActivityLobby>()?.GoToPage(jump.Type, jump.SubModule, jump.StrParam);
        if (jump.Type == OpenModuleType.MySpace) page?.Get<MySpaceUI>()?.UseOtherPlayerInfo(0, null, 0);
        if (jump.Type == OpenModuleType.TeamBRRoom && page?.Get<TeamBRRoomUI>() is { } room)
        {
            room.SetSpecialType((SpecialGameType)jump.SubModule);
            CloseOnceOver(() => room.IsOver, Localization.ActivityTooLate);
        }
        if (jump.Type == OpenModuleType.NationalDayMicroPay) NationalDayMicroPayUI.m_ExchangeType = jump.SubModule == 0 ? 1 : jump.SubModule;
    }

    /// <summary>Puts the template's page or popup on the stack.</summary>
    public void Show(DynamicPrefab? template, VoidCallback? onClose, int subModule)
    {
        if (template?.gameObject is not { } screen) return;
        UILobbyElement? shown = null;
        if (screen.Get<UIPage>() is { } page)
        {
            ShowPage(page, subModule);
            shown = UILobby.Current?.CurrentPage();
        }
        else if (screen.Get<UIPopup>() is { } popup)
        {
            ShowPopup(popup, subModule);
            shown = UILobby.Current?.CurrentPopup();
        }
        else Debugger.LogError("jump module faild.");
        if (shown != null) shown.OnCloseOnce += onClose;
        else onClose?.Invoke();
    }

    public void ShowPage(UIPage page, int subModule) => UILobby.Current?.GoToPage(page, subModule);
    public void ShowPopup(UIPopup popup, int subModule) => UILobby.Current?.Popup(popup, subModule);

    public static void ShowLoadModuleWait()
    {
        UILobby.Current?.ShowLoadModuleWait(false);
        UILobby.OnUIEntered.Raise();
    }

    public static void HideLoadModuleWait()
    {
        UILobby.Current?.HideLoadModuleWait();
        UILobby.OnUIExited.Raise();
    }
}
