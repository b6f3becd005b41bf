using System.Globalization;

namespace Game;

/// <summary>How many of something: written, or by one more, one less and as many as possible.</summary>
public class NumInputWidget : Component
{
    public Button m_DecBtn, m_AddBtn;
    public Button? m_MaxBtn;
    public InputField m_CountTxt;
    public int m_Step = 1;

    /// <summary>Else a typed number counts when the typing ends, so that 18 can be written where 1 is too small.</summary>
    public bool m_TakesEachKey = true;

    /// <summary>Told of the new number while <see cref="CurNum"/> still has the old one.</summary>
    [NonSerialized] public Delegates.IntCallback? OnNumChange;

    int _minNum, _maxNum, _curNum;

    public int MinNum { get => _minNum; set => _minNum = value; }
    public int MaxNum { get => _maxNum; set => _maxNum = value; }

    public int CurNum
    {
        get => _curNum;
        set
        {
            if (value != _curNum) OnNumChange?.Invoke(value);
            _curNum = value;
            ShowNumber();
        }
    }

    public void init(int current, int max, int min)
    {
        MinNum = max < 1 ? 0 : min;
        MaxNum = Math.Max(max, MinNum);
        Set(current);
    }

    public void RefreshButton()
    {
        m_DecBtn.Interactable = CurNum != MinNum;
        m_AddBtn.Interactable = CurNum != MaxNum;
        m_MaxBtn?.Interactable = CurNum != MaxNum;
    }

    public void OnDec() => Set(CurNum - m_Step);
    public void OnAdd() => Set(CurNum + m_Step);
    public void OnMax() => Set(MaxNum);

    public void OnCountInput(string value)
    {
        if (value != "") Set(int.TryParse(value, CultureInfo.InvariantCulture, out int number) ? number : 0);
    }

    public void OnEndEdit(string value)
    {
        if (!m_TakesEachKey) OnCountInput(value);
        ShowNumber();
    }

    protected override void OnCreated()
    {
        m_DecBtn.Clicked.Add(OnDec);
        m_AddBtn.Clicked.Add(OnAdd);
        m_MaxBtn?.Clicked.Add(OnMax);
        if (m_TakesEachKey) m_CountTxt.ValueChanged.Add(OnCountInput);
        m_CountTxt.EditEnded.Add(OnEndEdit);
        ShowNumber();
    }

    void Set(int number)
    {
        CurNum = Math.Clamp(number, MinNum, Math.Max(MinNum, MaxNum));
        RefreshButton();
    }

    void ShowNumber() => m_CountTxt.SetSilently(CurNum.ToString(CultureInfo.InvariantCulture));
}
