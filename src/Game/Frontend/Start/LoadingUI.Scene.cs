/*
 * Leads from a finished login into the lobby or the first lesson. StartLoadScene runs as a
 * routine, begun by OnStart when the login was done before, otherwise by OnLoggedIn. It loads the
 * next scene but holds it back while the bar fills, templates are read and the player answers the
 * boxes about saves and documents; only then is the scene released and the services started. The
 * static flag preloaded ties the steps together: the routine can't pass its wait until some step
 * has set it.
 */
using System.Collections;
using GameMessages;

namespace Game;

// The way into the next scene.
public partial class LoadingUI
{
    const float c_PauseAfterIntro = 1.6f, c_SceneReady = .9f, c_LobbyShare = .8f, c_SecondsBetweenTemplates = .1f, c_AnswersLast = 30;

    public PrivatePolicyUI m_PrivatePolicyUI;

    /// <summary>A new player who has finished neither lesson begins with the second.</summary>
    public int m_GuideId1, m_GuideId2;
    public string m_IntroScene = IntroUI.SceneName, m_LobbyScene = UILobby.LobbyName;

    public static bool preloaded, preLoadOpen = true;
    public static int preloadedCount;

    /// <summary>In milliseconds.</summary>
    public static long StartLoadLobbyTime;

    /// <summary>
    /// Missing player data or levelInfo counts as new, as level 1 does; level 2 doesn't. If the
    /// lesson's scene isn't in the game's content, the player goes to the lobby instead.
    /// </summary>
    bool BeginsWithLesson => LocalPlayerDatabase.PlayerInfo?.publicInfo.levelInfo is not { level: > 1 }
        && !LocalPlayerDatabase.IsGuideComplete(m_GuideId1) && !LocalPlayerDatabase.IsGuideComplete(m_GuideId2)
        && GameContent.HasScene(LocalResources.GuideTable.Get(m_GuideId2).SceneName);

    public IEnumerator StartLoadScene()
    {
        if (LocalPlayerDatabase.LoadingModify) yield return Wait.Seconds(c_PauseAfterIntro);
        SetLoadingMessage(Localization.LoadingTipLoadingScene);
        UploadAndroidSDKInfo();
        // Asked once, so that the scene, the bar's share and the choice about templates agree
        // throughout the routine.
        bool lesson = BeginsWithLesson;
        if (lesson) PlayedMatch.Begin(new PlayedMatch { GuideID = m_GuideId2, PlayerName = LocalPlayerDatabase.PlayerInfo?.publicInfo?.name ?? "" });
        GameRuntimeMP.LoadFromLoading = !lesson;
        StartLoadLobbyTime = MathUtility.NowInMillisecond;

        m_LobbyScene = UILobby.LobbyName;
        SceneLoad load = Scenes.Load(lesson ? LocalResources.GuideTable.Get(m_GuideId2).SceneName : m_LobbyScene);
        // Keeps the loaded scene from opening until the boxes below are answered.
        load.Held = true;
        ResourcePrefabsManager.SuspendLoadAsync();
        // Spreads the load's progress up to .9 over the bar between the login's share and this
        // step's end. From .3 towards the lobby's .8 the factor is .5 / .9, so a progress of .45
        // shows .55. A lesson has no templates to read, so its load may fill the bar to 1.
        float scale = ((lesson ? 1 : c_LobbyShare) - m_UpdateScale) / c_SceneReady;
        while (load.Progress < c_SceneReady)
        {
            SetProgress(m_UpdateScale + scale * load.Progress);
            yield return null;
        }
        if (LocalPlayerDatabase.PlayerInfo?.currentCloth is > 0 and int cloth) ClothLoader.Inst?.TryAcquire(cloth, null);

        SetLoadingMessage(Localization.LoadingTipComplete);
        // A lesson skips the templates, so the flag is set by hand; otherwise the wait below would
        // never end.
        if (lesson) preloaded = true;
        else yield return TryPreloadPrefabs();
        // OnFrame never fills the bar beyond its target. If TryPreloadPrefabs returned at once,
        // the target would still be near .8, and the wait for a full bar would go on for ever.
        m_ProgressTarget = 1;
        TryPreloadData();
        while (m_ProgressBar.FillAmount < 1 || !preloaded) yield return null;
        yield return TellOfSaves();
        yield return PrivatePolicyUI.Show(m_PrivatePolicyUI);
        // Comes after the documents' box, so neither the next scene nor the ad, support and push
        // kits in StartServices start while it is open. No yield stands between the release and
        // StartServices, so both happen in one step.
        load.Held = false;
        StartServices();
    }

    /// <summary>Says what has become of damaged saves, and when nothing can be saved.</summary>
    internal static IEnumerator TellOfSaves()
    {
        SaveTrouble trouble = Saves.TakeTrouble();
        if (trouble == SaveTrouble.None || UILobby.Current is not { } screen) yield break;
        string message = trouble switch
        {
            SaveTrouble.Lost => Localization.SaveLost,
            SaveTrouble.Missing => Localization.SaveMissing,
            SaveTrouble.Full => Localization.SaveFull,
            _ => Localization.SaveRestored,
        };
        // Set only by this box's own button. When another box took its place and was closed, the
        // loop shows the message again.
        bool read = false;
        while (!read)
        {
            // The box of an error may take its place.
            if (!screen.HasMessageBox) screen.ShowMessageBoxOK(message, Localization.MsgBoxKnow, Localization.MsgBoxTitle, () => read = true);
            yield return null;
        }
    }

    static void StartServices()
    {
        DataAnalytics.DetailEventOnce("SceneLoad");
        AdSDKManager.Inst.Initialize();
        ZhiChiSdkAdapter.InitialedSdk();
        if (LocalPlayerDatabase.Settings is { xGPush: true }) AndroidSDKAdapter.Instance?.XGPushStart();
        DataAnalytics.DetailEventOnce("AdSDKInit");
    }

    /// <summary>Reads the templates of the modules that are to open without a wait.</summary>
    public IEnumerator TryPreloadPrefabs()
    {
        // Already read in an earlier pass, or switched off: the flag is set all the same, because
        // StartLoadScene waits for it.
        if (preloaded || !preLoadOpen)
        {
            preloaded = true;
            yield break;
        }
        List<OpenModuleType> now = PreloadInBackground();
        foreach (OpenModuleType module in now)
        {
            ResourcePrefabsManager.PreLoad(module);
            // Counted before the call, so the last module brings count up to total and the bar to
            // 1.
            SetPreloadProgress(++preloadedCount, now.Count);
            // The pause gives OnFrame time to move the bar between two templates.
            yield return Wait.Seconds(c_SecondsBetweenTemplates);
        }
        // Needed when no module has to be read now: the loop then never calls SetPreloadProgress.
        // Templates read in the background aren't waited for.
        preloaded = true;
    }

    /// <summary>Reads now, one after the other, whatever the open modules still lack.</summary>
    public static IEnumerator TryPreloadPrefabsImmediately()
    {
        foreach (ResourcePrefabInfo row in LocalResources.GetPreladPrefabList().FindAll(LocalDataCenter.IsModuleOpen))
        {
            if (ResourcePrefabsManager.IsPreload(row.ModuleType)) continue;
            ResourcePrefabsManager.PreLoad(row.ModuleType);
            yield return Wait.Seconds(c_SecondsBetweenTemplates);
        }
    }

    /// <summary>Has the open modules' templates read that can wait; returns those that can't.</summary>
    internal static List<OpenModuleType> PreloadInBackground()
    {
        // A lookup gives an empty sequence for a key it lacks, so either group may be missing
        // without a check.
        ILookup<bool, OpenModuleType> open = LocalResources.GetPreladPrefabList().FindAll(LocalDataCenter.IsModuleOpen)
            .ToLookup(static row => row.LoadAsync, static row => row.ModuleType);
        List<OpenModuleType> now = [.. open[false]];
        ResourcePrefabsManager.PreLoadAsync([.. open[true]], now.Count);
        return now;
    }

    public void SetPreloadProgress(int count, int total)
    {
        // Fills the last fifth of the bar: 1 of 4 gives .85, 3 of 4 gives .95. The product is a
        // float before the division, so nothing is cut off. The total must be above 0; the loop in
        // TryPreloadPrefabs calls this only with at least one module.
        SetProgress(c_LobbyShare + (1 - c_LobbyShare) * count / total);
        if (count >= total) preloaded = true;
    }

    /// <summary>Asks for what the lobby will want to know first.</summary>
    public static void TryPreloadData()
    {
        // Without the manager, or with preloading disabled, only the two refreshes below run.
        if (GamePreloadManager.Inst is { DisablePreload: false } answers)
        {
            answers.Preload(new HttpRequestNotice(), c_AnswersLast, 1);
            answers.Preload(new HttpRequestFollowList(), c_AnswersLast, 1);
            answers.Preload(new HttpRequestBoxList(), c_AnswersLast, 1);
            answers.Preload(new HttpRequestRoyaleTaskInfo(), c_AnswersLast, 1);
        }
        LocalPlayerDatabase.OnMedalActivityInfo();
        LocalPlayerDatabase.RefreshResidenceAwardStatus();
    }
}
