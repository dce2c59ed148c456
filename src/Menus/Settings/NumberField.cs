/*
 * Changes one NumberSetting by slider or by typing. Both ways write through the setting, which
 * saves at once, and end in Show, which renews the hint and tells Changed. The field is emptied
 * after each entry, so the current value stands in its hint.
 */
using Fletchwise.Menus.Account;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Settings;

/// <summary>A number to change with shots; whoever has keys at hand may also type it.</summary>
internal sealed class NumberField : Section
{
    private const float FieldUnits = 148, SliderUnits = 296;

    private readonly NumberSetting setting;
    private readonly Slider slider;
    private readonly TextField input;

    public NumberField(NumberSetting setting)
    {
        this.setting = setting;
        slider = new Slider
        {
            Min = setting.Min, Max = setting.Max, IsWhole = true, Width = SliderUnits, Value = setting.Value, Changed = Slide,
        };
        input = new TextField { Name = "Input", Width = FieldUnits, Limit = 8, Hint = setting.Show(setting.Value), Ended = Type };
    }

    /// <summary>null: nothing else depends on it</summary>
    public Action? Changed { get; init; }

    protected override Element Build() => new Row { Children = [slider, input] };

    private void Slide(float value)
    {
        setting.Value = value;
        Show();
    }

    private void Type(string text)
    {
        input.SetWithoutNotify("");
        // A blank entry is no mistake: the value stays and nobody complains.
        if (string.IsNullOrWhiteSpace(text)) return;
        if (!setting.Take(text)) Complaints.Tell("输入值不在常规范围内");
        // Take may have rounded or refused the number, so the slider goes to what now holds. It
        // mustn't notify: "2,345" is kept as 2.34, and Slide would overwrite that with the
        // slider's whole number.
        slider.SetWithoutNotify(setting.Value);
        Show();
    }

    private void Show()
    {
        input.Hint = setting.Show(setting.Value);
        Changed?.Invoke();
    }
}
