/*
 * Shows a shooting gallery whose state is held in MyDiamondShootInfo rather than in this
 * component. RefreshInfo asks for that state and Draw puts it on the screen. A press on the shoot
 * button checks the shots left, the end date and the diamonds; then RunDraw gets the server's
 * answer, PlayShot moves the crosshair to the target of its awardLevel, and ShowReward presents
 * the diamonds and refreshes. Levels count from 1, so level - 1 is the index into both the targets
 * and the award array.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A shooting gallery in the event hall. A shot costs diamonds, and the servers say which target it hits.</summary>
public class DiamondShootActivityUI : Component
{
    const int c_Diamonds = 2, c_Waypoints = 4;
    const float c_AimSeconds = 3;

    public Text m_Text_Total_Award, m_Text_Time, m_Text_Cost, m_Text_Max_Award, m_Text_Residue_Times;

    /// <summary>The digits in two colours, which the targets take by turns.</summary>
    public Sprite[] m_White_Num, m_Purple_Num;

    /// <summary>For each award level its target, and its number: four images called 1000, 100, 10 and 1.</summary>
    public SceneObject[] m_Pos, m_Award_Nums;
    public SceneObject m_Pos_Center, m_CrossHair, m_BulletHole, m_btn_shoot, m_btn_shoot_end, m_BlockBtn;
    public AudioItem m_AimSound, m_ShotSound;
    public CommonRewardPopupUI m_Common_Reward;
    public RewardPageUI m_rewardPageUI;

    /// <summary>
    /// Kept so that OnDisabled can stop a shot that is still playing.
    /// </summary>
    Tween m_Shot;

    static int EndDate => Settings?.diamondShootTime?.endDate ?? 0;

    public void OnClickShoot()
    {
        // The gallery is taken once at the press, and the price check, the report and the reward
        // all read from that object.
        if (this.IsDrawing() || MyDiamondShootInfo is not { residueTimes: > 0 } gallery) return;
        if (UtcTimeStamp.Now >= EndDate) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, gallery.oncePrice))
            this.RunDraw<HttpResponseDiamondShootAward>(static answered => ShootDiamond(answered), SetBlockBtn, PlayShot, hit =>
                ShowReward(gallery, hit.awardLevel));
    }

    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.DiamondShootActivityProbabilityUI, null, null, null);

    protected override void OnEnabled()
    {
        m_rewardPageUI.OnEnterUI(0);
        m_Text_Time.CountTo(EndDate, null, static left => UITimeText.GetFormatTime(left, ""));
        RefreshInfo();
    }

    protected override void OnDisabled()
    {
        m_Shot.Kill();
        SoundManager.StopLoop(m_AimSound, .1f);
        m_rewardPageUI.OnExitUI();
    }

    void RefreshInfo()
    {
        GetDiamondShootInfo(this.WhileShown().Guard(Draw));
        TryRefreshDiamondShootRedPoint();
    }

    void Draw()
    {
        if (MyDiamondShootInfo is not { } gallery) return;
        // A missing list counts as empty. The highest award is then 0, thanks to the appended 0,
        // and each target shows a single 0.
        int[] awards = gallery.awardArray ?? [];
        m_CrossHair.SetActive(false);
        m_BulletHole.SetActive(false);
        m_btn_shoot.SetActive(gallery.residueTimes > 0);
        m_btn_shoot_end.SetActive(gallery.residueTimes < 1);
        (m_Text_Total_Award.Value, m_Text_Cost.Value, m_Text_Max_Award.Value) = ($"{gallery.totalAward}", $"{gallery.oncePrice}", $"{awards.Append(0).Max()}");
        m_Text_Residue_Times.Value = StringUtility.Format(Localization.ResidueShootTimes, gallery.residueTimes);
        foreach ((int i, SceneObject number) in m_Award_Nums.Index())
            ShowNumber(number, Math.Max(0, awards.ElementAtOrDefault(i)), i % 2 == 1 ? m_Purple_Num : m_White_Num);
    }

    /// <summary>
    /// Leading places are hidden, but the ones always show. For 250 the image "1000" is off and the
    /// others show 2, 5 and 0. Four places are all there are, so a value must stay below 10000 to
    /// be shown whole, and digits needs ten sprites in the order 0 to 9.
    /// </summary>
    static void ShowNumber(SceneObject number, int value, Sprite[] digits)
    {
        for (int place = 1; place <= 1000; place *= 10)
        {
            SceneObject digit = number.Find($"{place}")!;
            digit.SetActive(place == 1 || value % 10000 >= place);
            digit.Get<Image>()!.Sprite = digits[value / place % 10];
        }
    }

    void SetBlockBtn(bool active)
    {
        m_BlockBtn.SetActive(active);
        // The reward requests rest during a shot. They resume only while the owner is active,
        // because OnDisabled has already left the reward page otherwise.
        if (active) m_rewardPageUI.StopRequestRewards();
        else if (Owner.Active) m_rewardPageUI.StartRequestRewards();
    }

    /// <summary>The crosshair wanders from target to target before it settles and fires.</summary>
    void PlayShot(HttpResponseDiamondShootAward hit, VoidCallback done)
    {
        // A level without a target skips the animation, but done must still be called for the draw
        // to go on to its reward.
        if (m_Pos.ElementAtOrDefault(hit.awardLevel - 1) is not { } target)
        {
            done();
            return;
        }
        Random chance = Chance.Source;
        Vector3[] path = new Vector3[c_Waypoints + 1];
        // Each step moves on by 1 to Length - 1 places, so with two or more targets none is
        // visited twice in a row. With 5 targets, a step of 4 from index 3 gives (3 + 4) % 5 = 2.
        for (int i = 0, passed = chance.Next(m_Pos.Length); i < c_Waypoints; i++)
            path[i] = Near(m_Pos[passed = (passed + chance.Next(1, m_Pos.Length)) % m_Pos.Length], 70, 20);
        // Rolled once and shared by the path, the bullet hole and the recoil, so that all of them
        // meet at the same point.
        Vector3 end = path[^1] = Near(target, 70, 20);

        m_CrossHair.LocalPosition = Near(m_Pos_Center, 150, 150);
        m_CrossHair.SetActive(true);
        SoundManager.PlayOnce(m_AimSound);
        m_Shot = Tween.Sequence(this).Append(m_CrossHair.MoveAlong(path, c_AimSeconds)).Call(() =>
            {
                m_BulletHole.LocalPosition = end;
                m_BulletHole.SetActive(true);
                target.PunchScale(.12f, .4f);
                SoundManager.PlayOnce(m_ShotSound);
            })
            .Append(m_CrossHair.MoveLocalTo(end + new Vector3(0, 40, 0), .1f)).Append(m_CrossHair.MoveLocalTo(end, .2f))
            .Call(() => m_CrossHair.SetActive(false)).Wait(.7f).OnComplete(() => done());

        Vector3 Near(SceneObject place, int x, int y) => place.LocalPosition + new Vector3(chance.Next(-x, x), chance.Next(-y, y), 0);
    }

    void ShowReward(HttpResponseDiamondShootInfo gallery, int level)
    {
        DataAnalytics.Buy("DiamondShoot", 1, gallery.oncePrice);
        CommonRewardPopupUI? reward = CommonRewardPopupUI.Show(m_Common_Reward, null);
        // The amount comes from the award list, not from the answer. A level outside the list, or
        // an award of 0, adds no item to the popup.
        if (gallery.awardArray?.ElementAtOrDefault(level - 1) is > 0 and var diamonds) reward?.AddDropItem(c_Diamonds, diamonds);
        if (Owner.Active) RefreshInfo();
    }
}
