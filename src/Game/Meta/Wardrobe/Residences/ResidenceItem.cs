/*
 * Draws a family's picture, name, progress and marks for a rolling list. SetDataInfo assigns the
 * family and draws it, while changes of player data reach Draw through MarkDirty. Selectd handles
 * only the look that depends on selection and position. The time left is also renewed each second
 * while the card is shown.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A family's card in the wardrobe's list.</summary>
public class ResidenceItem : UIRollItem
{
    const int c_WarnDays = 15;

    public Image m_Bg, m_ItemBg;
    public Sprite m_DefaultSpr, m_SelectdSpr;
    public Text m_NameText, m_OutText;
    public Color m_DefaultColor, m_SelectColor;
    public SceneObject m_StarSelectdBg, m_NewShow, m_OutShow, m_TimeLimit;

    /// <summary>The picture's tints beside the middle, and farther out.</summary>
    public List<Color> m_ColorList = [];

    /// <summary>What news the family has.</summary>
    public UIStateItem m_UIStateItem;

    public ResidenceInfo? ResidenceInfo { get; private set; }

    public override void SetDataInfo(object info)
    {
        // The same row again needs no drawing; changes within its data come through the listeners.
        if (info == ResidenceInfo) return;
        ResidenceInfo = (ResidenceInfo)info;
        Draw();
    }

    public override void Selectd(bool isSelectd)
    {
        m_Bg.Sprite = isSelectd ? m_SelectdSpr : m_DefaultSpr;
        m_NameText.Color = isSelectd ? m_SelectColor : m_DefaultColor;
        m_StarSelectdBg.SetActive(isSelectd);
        // The tint follows the distance from the list's middle: white below 100, the first colour
        // from 100 and the second from 200. So m_ColorList needs two entries, and the card must be
        // in place before this call.
        float away = Math.Abs(Owner.LocalPosition.Y);
        m_ItemBg.Color = away < 100 ? Color.White : m_ColorList[away < 200 ? 0 : 1];
    }

    /// <summary>
    /// Several events can come together, so the drawing is put off rather than done for each.
    /// </summary>
    public void MarkDirty() => this.DrawSoon(Draw);

    protected override void OnEnabled()
    {
        // The listeners and the timer belong to this scope, so they last only while the card is
        // shown.
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnExpiredSkinInfoChanged, MarkDirty);
        shown.Listen(ref OnNewSkinAndDressInfoChanged, MarkDirty);
        shown.Listen(ref OnPlayerInfoChanged, MarkDirty);
        shown.Listen(WardrobeResidence.OnUpdateShowStatus, MarkDirty);
        shown.Every(1, 1, ShowTimeLeft);
        // Catches up on changes made while the card was hidden and heard nothing.
        Draw();
    }

    void Draw()
    {
        // The card can be enabled before it has a family; SetDataInfo draws it then.
        if (ResidenceInfo is not { } row) return;
        m_ItemBg.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
        m_ItemBg.Owner.SetActive(WardrobeResidence.m_WardrobeResidenceShow);
        m_UIStateItem.Owner.SetActive(WardrobeResidence.m_WardrobeResidenceShow);
        m_UIStateItem.State = CheckNewSkinAndDressOfResidence(row.Id);
        m_NewShow.SetActive(row.UpFrameTimeLeft == 0);
        m_OutShow.SetActive(row.DownFrameTimeLeft == 0);
        m_TimeLimit.SetActive(IsSkinTrialOn && IsTimeLimitActivityResidence(row.Id));
        // Only a family that can be shown gets its count of owned and existing skins after the
        // name, as in "Name 3/8".
        m_NameText.Value = row.IsCanShow == StoreData.IsCanShowTrue
            ? $"{row.Name} {CollectSkinsOwnedOfResidence(row.Id, null)}/{CollectSkinsOfResidence(row.Id, null)}" : row.Name;
        ShowTimeLeft();
    }

    /// <summary>
    /// Filled only when more than 0 and less than 15 days are left: 14 days are shown, while
    /// exactly 15, 0 or no date give an empty text.
    /// </summary>
    void ShowTimeLeft() => m_OutText.Value = ResidenceInfo?.DownFrameTimeLeft is > 0 and < c_WarnDays * UtcTimeStamp.DAYSECOND and int left
        ? UITimeText.GetFormatTimeShort2(left, withAgo: false) + Localization.AfterOut : "";
}
