/*
 * Draws the box's price and contents, sells openings and plays the opening before the reward is
 * shown. Enabling the page requests the box, and Draw stores the answer in Data, without which Buy
 * does nothing. Buy checks the coins and runs the draw, with Open as its animation and a final
 * step that refreshes the pass and shows the reward. The second class is a popup that requests the
 * list of earlier winnings each time it is shown.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The box of surprises in the pass's store. It is opened for the pass's coins, once or many times.</summary>
public class PTokenMysteryBoxUI : Component
{
    /// <summary>Set once the player has seen it.</summary>
    public const string KEY_MYSTERYBOX_NEW = "KEY_MYSTERYBOX_NEW";
    public const int Tab = 1;

    const int c_CoinsWorthATip = 400, c_Many = 1;
    const float c_Shaking = 1.2f, c_Bursting = .6f;

    /// <summary>What it can give.</summary>
    public SceneObject m_AwardScrollView;
    public DropItemUI m_Item;
    public Text m_BuyOneCost, m_BuyMultiCost, m_BuyMultiTimes;

    /// <summary>The box as it opens, in place of <see cref="m_HideObjects"/>.</summary>
    public SceneObject m_MysteryOpen;
    public SceneObject[] m_HideObjects = [];
    public SceneObject m_Mask;
    public AudioItem m_BoomAudio, m_ShakeAudio;
    public MultiCommonRewardPopupUI m_CommonRewardPopupUI;
    public PTokenMysteryBoxAwardUI m_PTokenMysteryBoxAwardUI;

    /// <summary>
    /// Without a pass record the comparison with null is false, so there is no tip.
    /// </summary>
    public static bool IsWorthATip => !GetPrefValue(KEY_MYSTERYBOX_NEW) && MyPTokenInfosNew?.battlePassCoin >= c_CoinsWorthATip;

    public HttpResponseMysteryBox? Data { get; private set; }

    protected override void OnEnabled()
    {
        SetPrefValue(KEY_MYSTERYBOX_NEW, true);
        // Undoes an opening that was cut short when the page was last hidden, since its timers run
        // only while the page is shown.
        ShowOpening(false);
        this.WhileShown().Send(new HttpRequestMysteryBox(), Draw);
    }

    /// <summary>Opens one box, with 1 many.</summary>
    public void Buy(int type)
    {
        // Ignores presses before the box's data has arrived and while a draw is still running.
        if (Data is not { } box || this.IsDrawing()) return;
        // At a cost of 100 and 10 times, type 1 needs 1000 coins and another type 100. A missing
        // pass record counts as no coins.
        if ((MyPTokenInfosNew?.battlePassCoin ?? 0) < box.cost * (type == c_Many ? box.multiTimes : 1))
        {
            UILobby.Current?.ShowTips("请先获取更多" + Localization.BattlePassCoin);
            return;
        }
        this.RunDraw(new HttpRequestDrawMysteryBox { type = type }, m_Mask.SetActive, (_, opened) => Open(opened), answer =>
        {
            // The page may be gone by the time of the answer. Only the restoring of its parts
            // depends on it; the coins are refreshed and the reward is shown in either case.
            if (this.Alive()) ShowOpening(false);
            RefreshPTokenInfosNew();
            CommonRewardPopupUI.Show(m_CommonRewardPopupUI, answer.itemInfos, null);
        });
    }

    public void ShowRecord() => PTokenMysteryBoxAwardUI.Show(m_PTokenMysteryBoxAwardUI, null);
    public void ShowProb() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenMySteryBoxProbabilityUI, null, null, null);

    void Draw(HttpResponseMysteryBox box)
    {
        Data = box;
        m_AwardScrollView.Fill(m_Item, box.itemInfos);
        (m_BuyOneCost.Value, m_BuyMultiCost.Value, m_BuyMultiTimes.Value) = ($"x{box.cost}", $"x{box.cost * box.multiTimes}", $"开启{box.multiTimes}次");
    }

    /// <summary>
    /// Both delays count from the start: the boom sounds after 1.2 seconds and opened is called
    /// after 1.8, which lets the draw go on to its reward.
    /// </summary>
    void Open(VoidCallback opened)
    {
        ShowOpening(true);
        SoundManager.PlayOnce(m_ShakeAudio);
        this.WhileShown().After(c_Shaking, () => SoundManager.PlayOnce(m_BoomAudio));
        this.WhileShown().After(c_Shaking + c_Bursting, () => opened());
    }

    void ShowOpening(bool opening)
    {
        m_MysteryOpen.SetActive(opening);
        foreach (SceneObject part in m_HideObjects) part.SetActive(!opening);
    }
}

/// <summary>What the box has given to the player.</summary>
public class PTokenMysteryBoxAwardUI : WonItemsUI, IExample
{
    public static PTokenMysteryBoxAwardUI? Show(PTokenMysteryBoxAwardUI template, VoidCallback? callback)
    {
        // No popup means no request either.
        PTokenMysteryBoxAwardUI? popup = Open(template, callback);
        popup?.SetData();
        return popup;
    }

    public void SetData() => Opening.Send(new HttpRequestMysteryBoxHis(), answer => SetData(answer.itemInfos));

    IEnumerable<ExampleState> IExample.States => [new("empty", () => SetData([]))];
    void IExample.ShowExample() => SetData();
}
