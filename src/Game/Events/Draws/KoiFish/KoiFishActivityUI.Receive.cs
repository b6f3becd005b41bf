/*
 * Takes the diamonds out of a paid bag and stages the entrance of the next. OnReceiveClicked sends
 * the request and shakes the bag through RunDraw, then marks it received and shows the popup. Once
 * the reward is taken, OnRewardTaken plays the entrance, or for the last bag just asks for the
 * state anew.
 */
using GameMessages;

namespace Game;

// A bag is opened, and the next one makes its entrance.
public partial class KoiFishActivityUI
{
    const int c_Diamonds = 2;
    const float c_ShakeSeconds = 1;

    public CommonRewardPopupUI m_CommonRewardPopupUI;
    public Animator m_Bags;
    public SceneObject m_Blocker, m_GotPackPanel, m_GotPackIcon;

    /// <summary>They show the bag that comes after the one of their state.</summary>
    public UIStateImage[] m_NextBagIcons;
    public AudioItem m_AudioClip, m_ShakeSound;

    public void OnReceiveClicked()
    {
        // Kept, because currentIndex follows the tabs while the answer is awaited.
        int bag = currentIndex;
        this.RunDraw(new HttpRequestKoiFishActivityReceiveAward(), m_Blocker.SetActive, (_, done) =>
        {
            m_Bags.Play("Shake");
            SoundManager.PlayOnce(m_ShakeSound);
            this.WhileShown().After(c_ShakeSeconds, () => done());
        }, answer =>
        {
            // Only diamonds count; an answer without items gives 0.
            m_Info.ElementAtOrDefault(bag)?.count = answer.items?.Where(static item => item.itemID == c_Diamonds).Sum(static item => item.itemCount) ?? 0;
            SetState(bag, c_Received);
            CommonRewardPopupUI.Show(m_CommonRewardPopupUI, answer.items, Opening.Guard(() => OnRewardTaken(bag)));
        });
    }

    void OnRewardTaken(int bag)
    {
        if (bag == c_LastBag)
        {
            RequestInfo();
            return;
        }
        // Out of the way during the entrance; Draw brings it back after 2 seconds, .5 and 1.5.
        m_OpenNext.SetActive(false);
        Tween show = Tween.Sequence(this).RealTime().Wait(.5f).Call(ShowNewBag).Wait(1.5f).OnComplete(() =>
        {
            m_GotPackPanel.SetActive(false);
            Draw();
            (m_GotPackIcon.Scale, m_GotPackIcon.AnchoredPosition) = (new(1.5f), new(100, 200));
            m_GotPackIcon.ScaleTo(1, .5f);
            m_GotPackIcon.MoveTo(default, .5f).OnComplete(RequestInfo);
        });
        // Otherwise the sequence would go on after the page has closed.
        Opening.OnEnd(() => show.Kill());
    }

    void ShowNewBag()
    {
        m_GotPackPanel.SetActive(true);
        SoundManager.PlayOnce(m_AudioClip);
    }
}
