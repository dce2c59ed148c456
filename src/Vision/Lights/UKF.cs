namespace UnscentedKalmanFilter;

/// <summary>
/// Calms a measured value that stays about the same. For a single value, the filter with its spread of points comes down to this.
/// </summary>
public struct UKF()
{
    private const double ProcessNoise = 0.05 * 0.05, MeasurementNoise = 0.3 * 0.3;

    public double State { get; private set; } = 0;

    /// <summary>How unsure the state is; at first it hardly counts.</summary>
    public double Covariance { get; private set; } = 1;

    public void Update(double measurement)
    {
        var gain = Covariance / (Covariance + MeasurementNoise);
        State += gain * (measurement - State);
        Covariance += ProcessNoise - gain * Covariance;
    }
}
