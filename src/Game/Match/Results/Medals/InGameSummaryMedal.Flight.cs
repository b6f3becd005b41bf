using System.Collections;
using static Game.LocalPlayerDatabase;

namespace Game;

// Medals fly from the cups into the bar.
public partial class InGameSummaryMedal
{
    const float c_CupPause = 0.15f, c_ExtraPause = 0.2f, c_Largest = 2.5f;

    /// <summary>Where they start, one place for each cup, and where they go.</summary>
    public List<SceneObject> m_FlyContainer = [];
    public SceneObject m_FlyTarget;

    /// <summary>What flies; its picture is called cup.</summary>
    public SceneObject m_Animation;

    /// <summary>Where those start that an event adds, and their way from there.</summary>
    public SceneObject DoublingMedalPos, DoublingMedalToPos;

    public float moveTime = 1.05f, scaleUpTime = 0.1f, scaleBackTime = 0.5f, scaleBackDelayTime = 0.5f;
    public float fadeInTime = 0.2f, fadeOutTime = 0.5f, fadeOutDelayTime = 0.5f, destroyDelayTime = 0.35f, callbackDelayTime = 1;

    /// <summary>Each lands so much further right than the one before, and all so much higher.</summary>
    public float xRange = 10, yRange;

    /// <summary>The medals that are on their way, and one more while further ones may start.</summary>
    int m_Pending;

    /// <summary>This match has brought medals. Who had all of them before celebrates no more.</summary>
    bool m_HasFlown;

    /// <summary>Medals that the running event adds to a cup.</summary>
    static int ExtraMedals
    {
        get
        {
            int extra = (int)(RunningMedalActivity?.multiple ?? 1) - 1;
            return MedalActivityResidueMedal < 0 ? extra : Math.Min(extra, MedalActivityResidueMedal);
        }
    }

    /// <summary>The medals' flight. The routine may run on another object, and ends when this panel is gone.</summary>
    public IEnumerator ProcessProgress(int[] cups)
    {
        if (DailyMedalsInfoNew is not { } day) yield break;
        int budget = day.dmTask == null || day.nRefTime > 0 ? 0 : day.total * PTokenIconNew.MedalTotal - day.dmTask.value;
        int[] won = [.. Enumerable.Range(0, Math.Min(cups.Length, m_FlyContainer.Count)).Where(place => cups[place] > 0).Take(budget)];
        m_Pending = 1;
        foreach (int place in won)
        {
            Launch(place, cups[place], false);
            yield return Wait.Seconds(c_CupPause);
        }
        budget -= won.Length;
        MedalActivityDevelop = won.Length > 0 && budget > 0 && MedalActivityResidueMedal > 0;
        if (won.Length > 0 && budget > 0 && ExtraMedals > 0)
        {
            yield return Wait.Seconds(1);
            if (MedalActivityDevelop && this.Alive()) RefMedalActivityData();
            yield return Wait.Seconds(0.5f);
            foreach (int place in won)
                for (int left = budget > 0 ? ExtraMedals : 0; left > 0; left--, budget--)
                {
                    Launch(place, cups[place], true);
                    yield return Wait.Seconds(c_ExtraPause);
                    if (MedalActivityResidueMedal > 0) MedalActivityResidueMedal--;
                }
        }
        OnTweenEnd();
    }

    /// <summary>After the last medal the servers are asked how the task stands.</summary>
    public void OnTweenEnd()
    {
        if (--m_Pending != 0) return;
        RefreshDailyMedalInfoNew(() =>
        {
            if (!this.Alive()) return;
            RefreshUI(GetCurrentMedal(), true);
            ShowComplete(GetCurrentMedal() >= PTokenIconNew.MedalTotal, m_HasFlown);
        }, record: true);
    }

    public void addTween(int index, int cup, VoidCallback callback, bool isDoublingMedal)
    {
        index %= m_FlyContainer.Count;
        SceneObject from = isDoublingMedal ? DoublingMedalPos : m_FlyContainer[index], medal = m_Animation.Copy(from), picture = medal.Find("cup")!;
        Vector2 way = isDoublingMedal ? DoublingMedalToPos.AnchoredPosition
            : m_FlyTarget.AnchoredPosition - from.AnchoredPosition + new Vector2(xRange * index, yRange);
        CanvasGroup group = picture.Get<CanvasGroup>()!;
        (group.Alpha, picture.Get<UIStateImage>()!.State) = (0, cup - 1);
        Tween.Sequence(this).Append(medal.MoveTo(way, moveTime).Ease(Ease.InBack))
            .Insert(0, picture.ScaleTo(c_Largest, scaleUpTime)).Insert(scaleBackDelayTime, picture.ScaleTo(1, scaleBackTime))
            .Insert(0, group.FadeTo(1, fadeInTime)).Insert(fadeOutDelayTime, group.FadeTo(0, fadeOutTime))
            .Wait(destroyDelayTime).OnComplete(medal.Destroy);
        Tween.Sequence(this).Wait(callbackDelayTime).OnComplete(() => callback());
    }

    void Launch(int place, int cup, bool extra)
    {
        if (!this.Alive()) return;
        m_Pending++;
        m_HasFlown = true;
        addTween(place, cup, OnTweenEnd, extra);
    }
}
